/*
 * Fills in the front of a card and plays its turn from back to front. UpdateCarta chooses colours,
 * picture, texts and copies bar from the card's category, rarity and collection record. A dealt
 * card starts with LieFaceDown, which hooks up the click; Card_Accepted then disables the button
 * and starts TurnOver, which calls Turn once a frame. UpdateCarta leaves the two sides alone, so
 * it can fill the front while the back still shows.
 */
using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// A card as every screen draws it: framed in the colours of its rarity, with how many there are and how far they go.
public class CartaUI : Component
{
    public const float Width = 150;
    const float TurnSeconds = 0.35f;
    const float DealInterval = 0.06f;

    /// <summary>
    /// One colour scheme in four shades, which Paint spreads over frame, ground, lights and labels.
    /// </summary>
    readonly record struct Tones(Color Main, Color Light, Color Dark, Color Deep)
    {
        public Tones(string main, string light, string dark, string deep)
            : this(Color.Hex(main), Color.Hex(light), Color.Hex(dark), Color.Hex(deep)) { }
    }

    // Both by the order of their enumeration: rarity, and category.
    static readonly Tones[] RarityTones =
    [
        new("9AA3B0", "E3E8EE", "4A535F", "1B2027"),
        new("81A8FB", "D2E2FF", "2F55A8", "0E1B3C"),
        new("FAB414", "FFEBA8", "9A5E06", "331C02"),
        new("8D6DFF", "DCCBFF", "5224B0", "1A0A3C"),
        new("F44444", "FFC9B8", "A01616", "330608"),
    ];

    static readonly string[] CategoryKeys = ["SKILL", "CHARACTER", "WEAPON", "PERK", "RARE"];
    /// <summary>
    /// Takes the place of the rarity tones for carta_otras.
    /// </summary>
    static readonly Tones CurrencyTones = new("43A560", "C8F7D5", "1F6B3A", "08210F");

    public Button button;
    public Transform containercard;
    public SceneObject back;
    public SceneObject front;
    public Slab frame;
    public Slab ground;
    public Shade light;
    public Shade foot;
    public Image portrait;
    public Image weapon;
    public Image emblem;
    public Image goods;
    public Label category_text;
    public Label name_text;
    public Label variascartas_text;
    public Image copies_bar;
    public Label num_cartas_text;
    public SceneObject newCardUnlock;
    public Label conversionCash_text;
    public Clip? revealSound;

    public void LieFaceDown(int place, Action onChosen)
    {
        (back.IsOn, front.IsOn, button.Enabled) = (true, false, true);
        // Cards appear one after another: place 0 at once, place 3 after 0.18 seconds.
        Get<Entrance>().Delay = place * DealInterval;
        // Handlers add up, so a second call on the same card would run a choice twice.
        button.Clicked += onChosen;
    }

    public void UpdateCarta(DataCard card, int amount, bool isNew = false)
    {
        bool isCurrency = card.categoria == _categoria.carta_otras;
        Paint(isCurrency ? CurrencyTones : RarityTones[(int)card.rareza]);
        ShowPicture(card);
        ShowCopies(card);
        category_text.Object.IsOn = !isCurrency;
        // CategoryKeys has no entry for carta_otras, so the lookup must stay behind this check.
        if (!isCurrency) category_text.Say = CategoryKeys[(int)card.categoria];
        name_text.Text = LoadLanguage.Upper(card.name);
        variascartas_text.Text = isCurrency ? $"+{amount}" : $"x{amount}";
        newCardUnlock.IsOn = isNew;
    }

    /// Spare copies of a hero or a weapon pay gold.
    public void ActivateConversionToCash(int gold)
    {
        // UpdateCarta does not hide this label again, so it stays on for whatever the card shows
        // next.
        conversionCash_text.Object.IsOn = true;
        conversionCash_text.Text = $"+{gold} {LoadLanguage.Upper("Gold")}";
    }

    public void Card_Accepted()
    {
        // Enter then belongs to the screen's button again.
        Ui.RestFocus(button);
        // Keeps a second click from starting another turn while this one runs.
        button.Enabled = false;
        Sound.Play(revealSound);
        StartRoutine(TurnOver());
    }

    IEnumerator TurnOver()
    {
        // Unscaled time lets the card turn even while game time is slowed or stopped.
        for (float turned = 0; turned < 1; turned += Time.UnscaledDelta / TurnSeconds)
        {
            Turn(turned);
            yield return null;
        }

        // The loop ends without drawing the last step; this sets the exact end, with full width
        // and the front showing.
        Turn(1);
    }

    void Turn(float turned)
    {
        // Grows the card by up to 15 per cent at the middle of the turn and back to 1 at its end.
        float lift = 1 + 0.15f * MathF.Sin(turned * MathF.PI);
        // The cosine narrows the width to nothing and opens it again: at a quarter of the turn it
        // is 0.71 × 1.11, about 0.78. Abs keeps the front from being mirrored.
        containercard.LocalScale = new(MathF.Abs(MathF.Cos(turned * MathF.PI)) * lift, lift, 1);
        // The sides swap at the half, when the card has no width and the change cannot be seen.
        front.IsOn = turned >= 0.5f;
        back.IsOn = !front.IsOn;
    }

    void Paint(Tones tones)
    {
        (frame.Color, frame.To) = (tones.Main, tones.Dark);
        frame.Border = tones.Light;
        (ground.Color, ground.To) = (tones.Dark, tones.Deep);
        light.Color = tones.Main;
        foot.Color = tones.Deep;
        category_text.Get<Slab>().Border = tones.Main;
        variascartas_text.Get<Slab>().Color = tones.Light;
        variascartas_text.Color = tones.Deep;
    }

    void ShowPicture(DataCard card)
    {
        Image place = card.categoria switch
        {
            _categoria.carta_personaje => portrait,
            _categoria.carta_weapon => weapon,
            _categoria.carta_otras => goods,
            _ => emblem,
        };
        place.Picture = card.card_jpg_texture_delayed?.Value;
        // Switches off the other three, so a card that is filled again does not keep the picture
        // of its former category.
        foreach (Image picture in (ReadOnlySpan<Image>)[portrait, weapon, emblem, goods])
            picture.Object.IsOn = picture == place;
    }

    /// Only cards that lead to a next level, a hero or a weapon have a bar.
    void ShowCopies(DataCard card)
    {
        bool isCollected = card.categoria is _categoria.carta_habilidad or _categoria.carta_personaje or _categoria.carta_weapon;
        CombinedDataCards? record = isCollected ? LoadCartas.GetCombinedDataCard(card) : null;
        // A null record compares as false, which hides the bar. Needing 0 copies hides it too, and
        // so keeps the division below from dividing by zero.
        copies_bar.Object.IsOn = record?.num_cards_needed_thislevel > 0;
        if (!copies_bar.Object.IsOn) return;
        // Spare copies fill the bar but still count in the text: 3 of 10 gives 0.3, while 12 of 10
        // gives a full green bar and "12/10".
        copies_bar.Fill = Maths.Clamp01((float)record.num_cards_actual_thislevel / record.num_cards_needed_thislevel);
        copies_bar.Color = record.IsReadyToUpgrade ? Palette.Green : Palette.Blue.Darker(0.25f);
        num_cartas_text.Text = $"{record.num_cards_actual_thislevel}/{record.num_cards_needed_thislevel}";
    }
}
