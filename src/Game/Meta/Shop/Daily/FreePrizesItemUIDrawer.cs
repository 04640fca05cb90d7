/*
 * Draws one stop by its distance from the current one, and passes a press for the video on to the
 * FreePrizesManager among its parents.
 */
namespace Halvex.Game;

/// One stop on the road of free prizes.
public class FreePrizesItemUIDrawer : Component
{
    public PrizeTile prize;
    public SceneObject selected;
    public SceneObject claimed;
    public SceneObject locked;
    public SceneObject btn_pressvideo;

    /// <summary>
    /// With the index at 2, stop 1 gets -1 and is claimed, stop 2 gets 0 and can be pressed, and
    /// stop 3 gets 1 and is locked.
    /// </summary>
    public void SetData(int stepsAhead, FreePrizeRewardItem rewardinfo)
    {
        prize.Show(rewardinfo.reward_card, rewardinfo.quantity_card);
        (claimed.IsOn, locked.IsOn) = (stepsAhead < 0, stepsAhead > 0);
        selected.IsOn = btn_pressvideo.IsOn = stepsAhead == 0;
    }

    public void RequestVideo() => GetInParent<FreePrizesManager>()!.RequestVideo();
}
