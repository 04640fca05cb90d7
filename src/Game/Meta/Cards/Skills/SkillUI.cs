/*
 * Draws one skill's tile and opens or closes its action. UpdateInfo reads the card's state into
 * the fields, writes the texts, closes the tile and, while a level-up waits, starts the one-second
 * countdown. The presses and the countdown rely on those fields, so it must run after each change.
 * Press_Skill toggles the tile through ShowAction, which switches the buttons and marks to fit the
 * state.
 */
namespace Halvex.Game;

/// One skill on the team screen. A press opens its action: a look at the card, a level-up for money, or its end for gold.
public partial class SkillUI : Component
{
    const float RaisedWhenOpen = 20;

    public DataCard mycartadata;
    public CardFace face;

    /// The skill's outline, shown while the player has no card of it.
    public Image imagecard;
    public Label info_cardname;
    public SceneObject obj_info;
    public Label info_level_txt, info_cards_txt;
    public Image image_fill_cards;
    public SceneObject obj_locked;
    public SceneObject obj_animation_uncloked;
    public SceneObject obj_bg_background;
    public SceneObject obj_btn_only_info;
    public Label missing_cards_txt;
    public SceneObject obj_upgrade_available, obj_btn_upgrade_money;
    public Label prize_upgrade_money;
    public SceneObject obj_upgrade_available_gold, obj_btn_upgrade_gold;
    public Label prize_upgrade_gold;
    public SceneObject obj_countdown_receive;
    public Label countdown_time_receive_txt, countdown_next_level_txt;
    public Image countdown_time_image_fill;
    public Label countdown_time_receive_premium_txt;
    public SceneObject obj_upgrade_gold_completed;
    public Label request_video_text;

    CombinedDataCards mycombinedcartadata;
    bool isupgrade, isupgrading;
    int money_needed;
    /// <summary>
    /// Each UpdateInfo sends the bar from the last target to the new one: 3 of 4 cards give 0.75,
    /// and a level that needs no cards gives 1.
    /// </summary>
    float initial_fill, running_fill, target_fill;

    public event Action? OnPressUpgrade;
    public event Action? OnUpgradeCompleted;

    /// A level-up has begun, or is in force.
    public event Action? SkillChanged;
    public event Action? Opened;

    /// <summary>
    /// The background's switch is itself the open state; no separate flag is kept.
    /// </summary>
    public bool IsOpen => obj_bg_background.IsOn;
    public bool HasBeenUpgraded => isupgrading || mycombinedcartadata.level > 0;
    public bool CanBeUpgraded => isupgrade && !isupgrading;

    public void UpdateInfo()
    {
        mycombinedcartadata = LoadCartas.GetCombinedDataCard(mycartadata);
        bool isOwned = mycombinedcartadata.count > 0;
        (face.Card, face.IsHidden, obj_locked.IsOn) = (mycartadata, !isOwned, !isOwned);
        imagecard.Picture = TextureSpriteManager.GetSpriteFromAsset(mycartadata.card_jpg_texture_line_delayed);
        if (isOwned && LoadCartas.isNewCardUnlocked(mycartadata)) obj_animation_uncloked.Replay();

        isupgrade = LoadCartas.CheckCardsSuficientesToMejorar(mycartadata, out money_needed);
        // A waiting level-up counts only while CheckCardsSuficientesToMejorar also holds, so
        // isupgrading implies isupgrade.
        isupgrading = isupgrade && LoadCartas.IsUpgradeWaiting(mycartadata);
        WriteTexts();
        ShowAction(isOpen: false);
        // The old timer goes before the return, so a finished level-up stops ticking and a
        // repeated call does not leave two timers running.
        CancelInvoke(nameof(CountDown));
        if (!isupgrading) return;

        // Sets the gold price before the player can press to pay it.
        ShowTimeLeft();
        InvokeRepeating(nameof(CountDown), 0, 1);
    }

    public void Press_Skill()
    {
        if (obj_locked.IsOn)
        {
            Press_Info();
            return;
        }
        // Listeners may close this tile too, since it opens only below. A tile that is already
        // open raises no event and just closes.
        if (!IsOpen) Opened?.Invoke();
        Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
        ShowAction(!IsOpen);
    }

    public void PressOut_Skill() => ShowAction(isOpen: false);

    public void Press_Info() => CanvasUICardMissionInfo.Open(mycartadata, "skill_" + mycartadata.name);

    protected override void OnStarted() => UpdateInfo();

    protected override void OnFrame()
    {
        // Unscaled time lets the bar reach its target in one second even while game time is slowed
        // or paused.
        running_fill += Time.UnscaledDelta;
        image_fill_cards.Fill = Maths.Lerp(initial_fill, target_fill, running_fill);
    }

    static string SmallLevel(string number) => $"<size=13>{LoadLanguage.gettext("LEVEL")}</size> {number}";

    void WriteTexts()
    {
        int level = mycombinedcartadata.level;
        var (held, needed) = (mycombinedcartadata.num_cards_actual_thislevel, mycombinedcartadata.num_cards_needed_thislevel);
        // Levels count from 0 but are shown from 1: with 10 entries, level 3 reads 4 and its next
        // 5, while level 9 is the last and reads MAX.
        bool isLevelMax = level >= mycartadata.nivelesMejora.Count - 1;
        info_cardname.Text = LoadLanguage.Upper(mycartadata.name);
        info_level_txt.Text = SmallLevel(isLevelMax ? LoadLanguage.gettext("MAX") : $"{level + 1}");
        countdown_next_level_txt.Text = SmallLevel($"{level + 2}");
        info_cards_txt.Text = isLevelMax ? "" : $"{held}/{needed}";
        missing_cards_txt.Text = isLevelMax ? "" : LoadLanguage.Format("Only {0} more to upgrade!", needed - held);
        prize_upgrade_money.Text = money_needed > 0 ? $"{money_needed}" : LoadLanguage.gettext("FREE");
        image_fill_cards.Color = isupgrade ? Palette.Green : Palette.Blue.Darker(0.25f);
        (initial_fill, running_fill, target_fill) = (target_fill, 0, needed > 0 ? Maths.Clamp01((float)held / needed) : 1);
    }

    /// <summary>
    /// One of three states holds: no level-up to be had, one ready for money, or one waiting with
    /// gold on offer. An open tile shows that state's text or button; a closed one shows a mark for
    /// the last two.
    /// </summary>
    void ShowAction(bool isOpen)
    {
        obj_bg_background.IsOn = obj_btn_only_info.IsOn = isOpen;
        missing_cards_txt.Object.IsOn = isOpen && !isupgrade;
        obj_info.IsOn = !obj_locked.IsOn && !isupgrading;
        obj_countdown_receive.IsOn = isupgrading;
        obj_upgrade_available.IsOn = CanBeUpgraded && !isOpen;
        obj_btn_upgrade_money.IsOn = CanBeUpgraded && isOpen;
        prize_upgrade_money.Color = Korvane.monedas() >= money_needed ? Color.White : Palette.Red;
        obj_upgrade_available_gold.IsOn = isupgrading && !isOpen;
        obj_btn_upgrade_gold.IsOn = isupgrading && isOpen;
        Transform.LocalPosition = Transform.LocalPosition with { Y = isOpen ? RaisedWhenOpen : 0 };
    }
}
