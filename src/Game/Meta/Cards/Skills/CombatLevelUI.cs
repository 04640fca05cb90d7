/*
 * Writes the player's combat level and animates a rise in it. UpdateLevelCombat runs at the start
 * and again when SkillMenuController passes on a change, and CountTo then moves the number on from
 * lastcombatlevel.
 */
namespace Halvex.Game;

/// The player's combat level, which counts up when it grows.
public class CombatLevelUI : Component
{
    const int NothingShown = 500;
    const int LastTourStepHere = 4;
    const float TickSeconds = 0.05f;

    public Label levelCombattext;
    public SceneObject fx_increaseCombatlevel;
    public SceneObject obj_description;

    int lastcombatlevel = NothingShown;
    bool hasShown;

    public void UpdateLevelCombat()
    {
        int actualcombatlevel = LoadCartas.ActualLevelCombat;
        if (hasShown && actualcombatlevel != lastcombatlevel)
        {
            fx_increaseCombatlevel.Replay();
            CanvasUIUpper.instance?.UpdateValues();
        }
        hasShown = true;
        // An earlier count must stop first, as two at once would both advance lastcombatlevel.
        StopAllRoutines();
        StartRoutine(CountTo(actualcombatlevel));
    }

    public void Press_NC() => obj_description.IsOn = !obj_description.IsOn;

    protected override void OnStarted()
    {
        if (TutorialMenusController.Step <= LastTourStepHere) TutorialMenusController.Open();
        UpdateLevelCombat();
    }

    IEnumerator CountTo(int level)
    {
        // From 100 to 125 the step is 2, so 13 ticks show 100 to 124 and the last line writes 125.
        // A level below lastcombatlevel, as at the start with 500, skips the loop.
        for (int step = Math.Max((level - lastcombatlevel) / 10, 1); lastcombatlevel < level; lastcombatlevel += step)
        {
            levelCombattext.SetNumber(lastcombatlevel);
            yield return Wait.Seconds(TickSeconds);
        }
        levelCombattext.SetNumber(lastcombatlevel = level);
    }
}
