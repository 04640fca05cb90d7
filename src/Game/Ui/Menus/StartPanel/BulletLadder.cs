namespace Halvex.Game;

/// Three growing gifts of bullets, taken in order: the first is free, the others cost a video. Beside them stands the refill
/// that comes by itself.
public class BulletLadder : MenuPopup
{
    const float ClaimedAlpha = 0.3f;

    /// Each with the children "Amount", "Claim" and "Lock".
    public List<Group> rungs = [];
    public Label yourbullets;
    public SceneObject zeroammo;
    public Label refill;

    public void Claim()
    {
        if (FreeBullets.ClaimsTaken == 0) Grant();
        else RewardedVideo.Request("noammo", Grant);
    }

    protected override void OnEnabled() => InvokeRepeating(nameof(Refresh), 0.25f, 0.25f);

    protected override void OnDisabled() => CancelInvoke();

    public override void Refresh()
    {
        refill.Text = FreeBullets.RefillNotice();
        int taken = FreeBullets.ClaimsTaken;
        for (int i = 0; i < rungs.Count; i++)
        {
            Transform rung = rungs[i].Transform;
            rungs[i].Alpha = i < taken ? ClaimedAlpha : 1;
            rung.Find("Amount")!.Get<Label>()!.Text = $"+{FreeBullets.Amount(i)}";
            rung.Find("Claim")!.Object.IsOn = i == taken;
            rung.Find("Lock")!.Object.IsOn = i > taken;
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
