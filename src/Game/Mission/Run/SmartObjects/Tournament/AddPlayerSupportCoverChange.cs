namespace Halvex.Game;

/// Gives a tournament's team-mate who arrives here one more cover to take, from which he holds his fire.
public class AddPlayerSupportCoverChange : SmartObject
{
    public int wave;
    public int turn;

    public override void Arrive(SceneObject owner)
    {
        if (owner.Get<SupportPlayerTournament>() is not { } supportPlayer) return;
        this.owner = owner;
        supportPlayer.AddCoverChange(new() { wave = wave, turn = turn, shoot = false });
    }

    public override void Leave() => owner = null;
}
