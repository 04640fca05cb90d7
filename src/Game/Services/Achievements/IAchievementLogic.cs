namespace Halvex.Game;

/// An achievement that decides by itself when it is complete. The two kinds are placeholders: to ask either is an error.
public interface IAchievementLogic
{
    bool IsUnlocked();

    void Unlock();
}

public class KillAchievement : IAchievementLogic
{
    public bool IsUnlocked() => throw new NotImplementedException();

    public void Unlock() => throw new NotImplementedException();
}

public class UnlockChapterAchievement : IAchievementLogic
{
    public bool IsUnlocked() => throw new NotImplementedException();

    public void Unlock() => throw new NotImplementedException();
}
