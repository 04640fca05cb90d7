namespace Halvex.Game;

/// Three growing gifts of bullets, taken in order: the first is free, the others cost a video.
public class BulletLadder : MenuPopup
{
    const float ClaimedAlpha = 0.3f;

    /// Each with the children "Amount", "Claim" and "Lock".
    public List<Group> rungs = [];
    public Label yourbullets;
    public SceneObject zeroammo;

    public void Claim()
    {
        if (FreeBullets.ClaimsTaken == 0) Grant();
        else RewardedVideo.Request("noammo", Grant);
    }

    public override void Refresh()
    {
        int taken = FreeBullets.ClaimsTaken;
        for (int i = 0; i < rungs.Count; i++)
        {
            Transform rung = rungs[i].Transform;
            rungs[i].Alpha = i < taken ? ClaimedAlpha : 1;
            rung.Find("Amount").Get<Label>().Text = $"+{FreeBullets.Amount(i)}";
            rung.Find("Claim").Object.IsOn = i == taken;
            rung.Find("Lock").Object.IsOn = i > taken;
        }
        yourbullets.SetNumber(Korvane.bulletsGamblit);
        zeroammo.IsOn = Korvane.bulletsGamblit < 1;
    }

    void Grant()
    {
        FreeBullets.ClaimNextRung();
        if (this != null) Refresh();
    }
}
