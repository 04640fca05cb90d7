/*
 * Covers the card gallery: which cards show their face, how perk cards are rearranged by dragging,
 * and how the next level is worded. Detail opens the popup of one card and waits until it has
 * settled. The card data is shared between the tests' lookup and the popup, so a value changed
 * before opening appears in the text. The drag is checked after a restart, through the saved
 * order.
 */
namespace Halvex.Tests;

public class GalleryTests : CardTest
{
    static CanvasUICardMissionInfo Detail(int id)
    {
        var popup = CanvasUICardMissionInfo.Open(Card(id));
        Seconds(0.5f);
        return popup;
    }

    [Fact]
    public void A_card_stays_hidden_however_often_it_is_looked_at_until_it_is_found()
    {
        Give(SecondWind, 1);
        Enter("perks");
        var gallery = Scene.Find<UIMenuRareCards>();

        Assert.Equal("UNKNOWN CARD", Detail(FernGate).titlecard.Text);
        // Asked twice because the first look must not mark the card as found.
        Assert.Equal("UNKNOWN CARD", Detail(FernGate).titlecard.Text);
        Assert.Equal("SECOND WIND", Detail(SecondWind).titlecard.Text);
        Assert.Equal([SecondWind], gallery.catalogueParent.GetAllInChildren<CartaUI>()
            .Where(card => !card.card_obj_front_image.IsHidden).Select(card => card.mycartadata.id));
    }

    [Fact]
    public void A_dragged_perk_card_keeps_its_new_slot()
    {
        Reach("mission_8", "veteran");
        Enter("perks");
        // ToList fixes the coordinates before the cards begin to move.
        var slots = Scene.Find<UIMenuRareCards>().activePerksParent.Children.Select(card => Box.Of(card).ScreenCenter).ToList();

        Input.MoveMouse(slots[0]);
        Frames();
        Input.Press(Key.MouseLeft);
        // Eleven small moves with a frame between them, so that the gesture is seen as a drag and
        // not as a jump.
        for (int step = 0; step <= 10; step++)
        {
            Frames();
            Input.MoveMouse(Vector2.Lerp(slots[0], slots[2], step / 10f));
        }
        Frames();
        Input.Release(Key.MouseLeft);
        Frames();
        // Letting go must not count as a click, which would open the card's popup.
        Assert.Null(Scene.Find<CanvasUICardMissionInfo>());
        Tap(Key.Escape);
        Restart();

        var order = ActiveCardList.myactivePerkCards.Select(perk => perk.datacard.name);
        Assert.Equal(["Hot Barrel", "Slow Clock", "Second Wind"], order);
    }

    /// <summary>
    /// As floats these factors lie slightly below their decimals: 1.15 is about 1.14999998, so
    /// cutting off the fraction would give 14 percent instead of 15.
    /// </summary>
    [Theory]
    [InlineData(1.05f, "+5%")]
    [InlineData(1.15f, "+15%")]
    [InlineData(1.3f, "+30%")]
    public void The_next_level_is_told_to_the_nearest_percent(float factor, string text)
    {
        Enter("perks");
        Card(FirmGrip).nivelesMejora[1].SkillModificadas[0].ValorToModify = factor;

        Assert.Contains(text, Detail(FirmGrip).firstRow.GetAllInChildren<Label>().Select(label => label.Text));
    }
}
