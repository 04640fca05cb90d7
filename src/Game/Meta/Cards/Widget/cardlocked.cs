namespace Halvex.Game;

/// Stands in a card's place until a level has been reached, and never comes back.
public class cardlocked : Component
{
    public CartaUI cardlinked;
    public int level_required;
    public Label level_required_text;

    bool unlockOneTime;

    public void ActiveLock(CartaUI mycard, int levelr)
    {
        (cardlinked, level_required) = (mycard, levelr);
        level_required_text.Text = CardTexts.Level(levelr + 1);
        (Object.IsOn, mycard.Object.IsOn) = (true, false);
    }

    public void ChecklockCard(int actuallevel)
    {
        if (unlockOneTime || actuallevel < level_required) return;

        unlockOneTime = true;
        (Object.IsOn, cardlinked.Object.IsOn) = (false, true);
        cardlinked.Card_ActivateAnimation();
    }
}
