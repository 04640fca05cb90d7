namespace Halvex.Game;

/// One simulated player. The fields are those of "users.json", in its order.
public class FakeUser
{
    public const byte Easy = 0, Medium = 1, Hard = 2;

    public string name = "";

    /// Shifts the hours at which he plays.
    public byte timezone;
    public byte viplevel;
    public byte playerlevel;
}
