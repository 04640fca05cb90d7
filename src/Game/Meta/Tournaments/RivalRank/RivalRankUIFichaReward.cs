using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// The card of one place of the rival rank, with the least that it pays.
public class RivalRankUIFichaReward : MenuScreen
{
    const int PodiumPlaces = 3;

    public Label posiciontext;
    public SceneObject fxadd;

    /// Each stands in a row of its own, which is hidden with it.
    public Label reward_character_cards, reward_weapon_cards, reward_gold, reward_money;

    int place;

    public void UpdateValues(int newpos, List<CratesData.CrateCardData> cartas)
    {
        place = newpos + 1;
        Refresh();
        fxadd.IsOn = newpos < PodiumPlaces;
        posiciontext.Color = fxadd.IsOn ? Palette.Named("amarillo") : Palette.Blue;

        Show(reward_character_cards, card => card.categories == _categoria.carta_personaje);
        Show(reward_weapon_cards, card => card.categories == _categoria.carta_weapon);
        Show(reward_gold, card => card is { categories: _categoria.carta_otras, oddity: _tiposrareza.gold });
        Show(reward_money, card => card is { categories: _categoria.carta_otras, oddity: _tiposrareza.money });

        void Show(Label amount, Predicate<CratesData.CrateCardData> isItsKind)
        {
            var prize = cartas.FindLast(isItsKind);
            amount.Transform.Parent!.Object.IsOn = prize != null;
            amount.SetNumber(prize?.num_value_min ?? 0);
        }
    }

    protected override void Refresh() => posiciontext.Text = TournamentWidgets.Place(place);
}
