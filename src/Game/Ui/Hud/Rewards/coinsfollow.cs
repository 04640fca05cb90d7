/*
 * Flies copies of one coin along a line, each starting delaybetweencoins after the one before. The
 * copies are made once on creation, so a later change of countercoins has no effect. Enabling the
 * component resets the clock and replays the flight.
 */
namespace Halvex.Game;

/// A row of coins that flies from one element of the interface to another; a reward that was lost flies on to a third.
public class coinsfollow : Component
{
    public Box coinprefab;
    public int countercoins;
    public float initialdelay;
    public float delaybetweencoins = 0.25f;
    public float timeduration = 1;
    public Box initial_point, target_point;
    public Box? lose_point;
    public bool islose;

    readonly List<Box> list_coins = [];
    float actualtime;

    protected override void OnCreated()
    {
        coinprefab.Object.IsOn = false;
        for (int i = 0; i < countercoins; i++) list_coins.Add(coinprefab.Copy(coinprefab.Transform.Parent));
    }

    protected override void OnEnabled() => actualtime = 0;

    protected override void OnFrame()
    {
        actualtime += Time.UnscaledDelta;
        for (int i = 0; i < list_coins.Count; i++)
        {
            // With the default times and no initial delay, at 0.75 s the coins stand at 0.75, 0.5,
            // 0.25 and 0; the fourth is still hidden.
            float flown = (actualtime - initialdelay - delaybetweencoins * i) / timeduration;
            list_coins[i].Object.IsOn = flown is > 0 and <= 1;
            if (list_coins[i].Object.IsOn) list_coins[i].Center = PlaceAt(flown);
        }
    }

    Vector2 PlaceAt(float flown)
    {
        // A lost reward covers both legs in the same duration, at half each: 0.75 is halfway from
        // target to lose_point, which must be set then.
        if (!islose) return Vector2.Lerp(initial_point.Center, target_point.Center, flown);
        return flown <= 0.5f
            ? Vector2.Lerp(initial_point.Center, target_point.Center, 2 * flown)
            : Vector2.Lerp(target_point.Center, lose_point!.Center, 2 * flown - 1);
    }
}
