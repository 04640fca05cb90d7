/*
 * Presents one of the mission's cards with its face, name and category, and keeps two upgrade
 * hints current. Show picks the card and starts ShowHints, which then repeats each second.
 * PressMoreInfo reads the visibility that ShowHints left on the label to choose where a press
 * leads. Both rely on Show having found a card, because they use mycard without a null check.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// One card of the mission, beside the start panel. It says when the skill is near a level, ready for it, or on its way.
public class canvasuiinicio_card : Component
{
    const int HintsFromRankPoints = 4000;
    const int MostMissing = 5;
    const float NearShare = 0.6f;

    public CardFace card_image;
    public Label cardname_text, tipocard_text;
    public Label morecardtoupgrade_text, availablecardtoupgrade_txt;

    DataCard? mycard;

    /// Of the mission's cards, one that can be upgraded comes first.
    public void Show(MissionConfigData mission)
    {
        // Ids that resolve to no card drop out, and a tie keeps the earlier card. With nothing
        // left the result is null, which hides the object below.
        mycard = mission.cards_potencialrewards.Select(LoadCartas.FindCard).OfType<DataCard>()
            .MaxBy(card => LoadCartas.CheckCardsSuficientesToMejorar(card, out _));
        Object.IsOn = mycard != null && MenuRoutes.IsTeamOpen;
        // Ends the repeat of an earlier Show, so that timers don't pile up and a hidden card stops
        // refreshing.
        CancelInvoke();
        if (!Object.IsOn) return;

        card_image.Card = mycard;
        cardname_text.Text = LoadLanguage.Upper(mycard!.name);
        tipocard_text.Text = CardTexts.Category(mycard);
        InvokeRepeating(nameof(ShowHints), 0, 1);
    }

    public void ShowHints()
    {
        CombinedDataCards record = LoadCartas.GetCombinedDataCard(mycard!);
        int needed = record.num_cards_needed_thislevel, missing = needed - record.num_cards_actual_thislevel;
        bool hasHints = mycard!.categoria == _categoria.carta_habilidad && Korvane.player_RankPoints > HintsFromRankPoints;
        bool isWaiting = LoadCartas.UpdateTimeCountdownOro(mycard, out long timelefttoupgrade);

        availablecardtoupgrade_txt.Object.IsOn = hasHints && (isWaiting || record.IsReadyToUpgrade);
        availablecardtoupgrade_txt.Text =
            isWaiting ? CardTexts.ReceiveNow(timelefttoupgrade) : LoadLanguage.gettext("Press to upgrade now!");
        // Needs both few missing and a large enough share held: with 5 missing of 20, 15 is above
        // 12 and the hint shows; with 5 missing of 10, 5 is below 6 and it stays off.
        morecardtoupgrade_text.Object.IsOn =
            hasHints && missing is > 0 and <= MostMissing && needed - missing >= NearShare * needed;
        morecardtoupgrade_text.Text = LoadLanguage.Format("Only {0} more to upgrade!", missing);
    }

    public void PressMoreInfo()
    {
        // The label doubles as state, so a press follows what the player sees, even if the hint is
        // up to a second old.
        if (availablecardtoupgrade_txt.Object.IsOn)
        {
            MenuRoutes.ToTeam();
            return;
        }
        Metricas.AddUIInteraction("skill_" + mycard!.name, Korvane.currentScreen.ToString(), "info");
        if (mycard.categoria == _categoria.carta_personaje) CanvasUINuevoPersonaje.Open(mycard).show_btn_continue = false;
        else if (mycard.categoria != _categoria.carta_temporal) CanvasUICardMissionInfo.Open(mycard);
    }
}
