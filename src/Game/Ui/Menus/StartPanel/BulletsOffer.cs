/*
 * Rolls a new multiplier each second until the press fixes it, then pays that multiple of
 * Korvane.bulletsByAds after the video. The same tick checks the refill and the ladder's button,
 * and goes on doing so once the prize is fixed.
 */
namespace Halvex.Game;

/// The start panel's tile for bullets: a video whose prize changes every second until it is pressed. One for each panel.
public class BulletsOffer : Component
{
    public Label txt_bullets_byvideo;
    public CanvasAnimation anim_bulletsbyvideo;
    public Button btn_bulletbyvideo;
    public SceneObject noammo_warning_testab_btnopen;

    int multiplier;
    bool isPrizeFixed;

    public int bulletsByVideoFinal => multiplier * Korvane.bulletsByAds;

    public bool IsTaken { get; private set; }

    protected override void OnStarted()
    {
        InvokeRepeating(nameof(Refresh), 1, 1);
        Refresh();
    }

    public void PressVideo()
    {
        if (IsTaken) return;

        isPrizeFixed = true;
        RewardedVideo.Request("bullets", () =>
        {
            IsTaken = true;
            FreeBullets.Grant(bulletsByVideoFinal);
            if (this != null) Refresh();
        });
    }

    public void Refresh()
    {
        FreeBullets.CheckRefill();
        noammo_warning_testab_btnopen.IsOn = FreeBullets.IsLadderOnOffer;
        btn_bulletbyvideo.Usable = !IsTaken;
        if (isPrizeFixed) return;

        int before = multiplier;
        // Rolls until the figure differs from the last one, so that every tick shows a change.
        // From the initial 0 the first roll is enough.
        while (multiplier == before)
            multiplier = Random.Range(2, 5);
        txt_bullets_byvideo.Text = $"+ {bulletsByVideoFinal}";
        anim_bulletsbyvideo.Starting();
    }
}
