namespace Halvex.Game;

/// What a pass looks like, how long it runs and what it gives.
public class AUInfoUI : Component
{
    public Label Length;
    public Image imageaasset;
    public PackContents Rewards;

    public void Show(AdvancedUserIAP au)
    {
        Length.Text = au.LengthText;
        imageaasset.Picture = TextureSpriteManager.GetSpriteFromAsset(au.imageasset_bg);
        Rewards.Show(au.Cards, au.Boosts);
    }
}
