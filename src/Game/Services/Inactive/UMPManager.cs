namespace Halvex.Game;

/// The place of a service that asks for consent to advertisements. The game's own are local, and need none.
public class UMPManager : Component
{
    public static UMPManager? Instance => Singleton<UMPManager>.Instance;
}
