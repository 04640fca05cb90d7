namespace Halvex.Game;

/// One change in a boss's fight.
public class BossPhase
{
    /// It comes when his share of health has fallen to this.
    public float Below;

    /// What he says then, or the speaker named; a key of the text table.
    public string Line = "";
    public string Speaker = "";

    /// Seconds for which nothing hurts him afterwards.
    public float Guard;
    public MethodCall? Call;
}
