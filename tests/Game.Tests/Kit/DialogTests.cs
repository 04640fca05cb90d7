/*
 * Checks the dialogs that wait for an answer, the error box and the toast. A question is a routine
 * run by another component: it ends when a button is pressed, and its Current then holds the
 * answer.
 */
namespace Halvex.Tests;

public class DialogTests : WorldTest
{
    readonly DialogModal dialog;
    /// <summary>
    /// Runs the routines, so that they do not belong to the dialog under test.
    /// </summary>
    readonly Component caller;

    public DialogTests()
    {
        dialog = Resources.Spawn<DialogModal>("KorvanePrefabs/GenericDialogUICanvas")!;
        caller = new SceneObject().Add<Group>();
    }

    /// <summary>
    /// True stands for the first button, here "NO", and not for consent. Escape presses the first
    /// button and Enter the second.
    /// </summary>
    [Theory]
    [InlineData(Key.Escape, true)]
    [InlineData(Key.Enter, false)]
    public void A_question_waits_and_ends_with_whether_the_first_button_was_pressed(Key key, bool expected)
    {
        Routine asking = caller.StartRoutine(dialog.ShowDialog("Quit?", "", "NO", "YES"));
        Seconds(1);
        Assert.False(asking.IsDone);
        Input.Tap(key);
        Frames(3);
        Assert.Equal((true, expected, false), (asking.IsDone, asking.Current, dialog.IsOpen));
    }

    [Fact]
    public void A_second_question_waits_its_turn_and_each_gets_its_own_answer()
    {
        Routine first = caller.StartRoutine(dialog.ShowDialog("first", "", "NO", "YES"));
        // Started while the first question is open, so it must neither replace that title nor take
        // its answer.
        Routine second = caller.StartRoutine(dialog.ShowDialog("second", "", "NO", "YES"));
        Frames(2);
        Assert.Equal("first", dialog.Title.Text);
        dialog.Button1_Click();
        Frames(3);
        Assert.Equal("second", dialog.Title.Text);
        dialog.Button2_Click();
        Frames(3);
        Assert.Equal((true, false), (first.Current, second.Current));
    }

    [Fact]
    public void An_errors_callback_may_show_it_again()
    {
        ErrorUI error = Resources.Spawn<ErrorUI>("KorvanePrefabs/CanvasUIError")!;
        error.Show("first", "", "OK", () => error.Show("second", "", "OK", null));
        // Close runs the callback, which shows the box again. Hiding it after the callback would
        // hide the second message too.
        error.Close();
        Assert.Equal((true, "second"), (error.IsOpen, error.TitleText.Text));
    }

    [Fact]
    public void A_toast_goes_after_its_time_also_over_a_paused_mission()
    {
        // With the scale at 0, the toast can only go if it counts real time.
        Time.Scale = 0;
        CanvasUISMS toast = Resources.Spawn<CanvasUISMS>("KorvanePrefabs/CanvasUISMS")!;
        toast.Starting("Saved", 3);
        Seconds(2.9f);
        Assert.False(toast.Object.IsDestroyed);
        Seconds(0.2f);
        Assert.True(toast.Object.IsDestroyed);
    }
}
