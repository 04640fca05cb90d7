/*
 * Checks which clicks, keys and drags reach the controls of a screen and what those controls
 * report back. A test places a screen from markup, sends input through Ui.Click, Tap or Drag, lets
 * frames run so that the input is handled, and then reads the state. Many tests count through the
 * shared field clicks, which Counted wires to the first button under a root. xUnit makes a new
 * instance for every case, so the count starts at zero.
 */
namespace Halvex.Tests;

public class ControlTests : WorldTest
{
    const string Cover = "<object><Canvas order='5'/><Image catches='true'/>{0}</object>";

    int clicks;

    /// <summary>
    /// byKey is what Enter adds to the mouse clicks. A group with alpha 0 still lets the mouse
    /// through but shuts off the key (1, 0), and a covering picture stops both unless its group has
    /// blocks='false'.
    /// </summary>
    [Theory]
    [InlineData("", "", 1, 1)]
    [InlineData("<Group reacts='false'/>", "", 0, 0)]
    [InlineData("<Group blocks='false'/>", "", 0, 0)]
    [InlineData("<Group alpha='0'/>", "", 1, 0)]
    [InlineData("", "<Group/>", 0, 0)]
    [InlineData("", "<Group reacts='false'/>", 0, 0)]
    [InlineData("", "<Group blocks='false'/>", 1, 1)]
    public void Groups_and_covers_decide_what_reaches_a_button(string own, string covering, int byMouse, int byKey)
    {
        Button button = Counted(Place($"<object><Canvas/>{own}<object rect='9 9 90 40'><Button key='Enter'/></object></object>"));
        // An empty covering means no second canvas at all, not a canvas without a group.
        if (covering != "") Place(string.Format(Cover, covering));

        Ui.Click(button);
        Frames(3);
        Assert.Equal(byMouse, clicks);
        Tap(Key.Enter);
        Assert.Equal(byMouse + byKey, clicks);
    }

    [Fact]
    public void A_captured_mouse_clicks_nothing_but_keys_still_work()
    {
        Button button = Counted(Place("<object><Canvas/><object><Button key='Escape'/></object></object>"));
        Input.IsMouseCaptured = true;
        Ui.Click(button);
        Frames(3);
        Assert.Equal(0, clicks);

        Input.Tap(Key.Escape);
        Frames();
        Assert.Equal(1, clicks);
        Assert.True(Ui.UsedKey(Key.Escape));
    }

    [Fact]
    public void Dragging_a_list_by_a_button_scrolls_it_and_does_not_click()
    {
        SceneObject root = Place("""
            <object><Canvas/><object rect='0 0 200 300'><ScrollView content='#List'/>
              <object name='List' rect='0 0 200 1000'><object rect='0 200 200 80'><Button/></object></object>
            </object></object>
            """);
        Vector2 start = Counted(root).Box.ScreenCenter;
        // Screen y grows upwards, so this pulls the list up by 100 and brings its later part into
        // view.
        Drag(start, start + new Vector2(0, 100));

        Assert.Equal(0, clicks);
        ScrollView view = root.GetInChildren<ScrollView>()!;
        // The list is 1000 high in a view of 300, so 700 is as far as it can go.
        Assert.InRange(view.Offset, 100, 700);
        // At the far end the view shows 700 to 1000 of the list, so the button at 200 to 280 is
        // out of sight.
        view.Position = 1;
        Assert.False(root.GetInChildren<Button>()!.IsReachable);
    }

    [Fact]
    public void A_button_may_destroy_its_own_screen()
    {
        SceneObject root = Place("<object><Canvas/><object><Button/></object></object>");
        Button button = Counted(root);
        // Counted has subscribed first, so the click is counted before the screen goes.
        button.Clicked += root.Destroy;
        Ui.Click(button);
        Frames(3);
        Assert.Equal(1, clicks);
    }

    [Theory]
    [InlineData(0.2f, 8)]
    [InlineData(0.35f, 2)]
    public void Clicks_that_go_on_where_a_screen_has_closed_press_what_lay_under_it_only_after_a_pause_or_a_second(
        float every, int needed)
    {
        Button button = Counted(Place("<object><Canvas/><object><Button/></object></object>"));
        SceneObject screen = Place("<object><Canvas order='5'/><object><Button/></object></object>");
        screen.GetInChildren<Button>()!.Clicked += screen.Destroy;
        // Game time stands still, so the wait before the lower button answers must not depend on
        // scaled time.
        Time.Scale = 0;
        int made = 0;
        // The click that closes the upper screen is included in made. With 0.2 the clicks are 12
        // frames apart: the first closes the screen, six are swallowed and the eighth gets
        // through. With 0.35 the second already does.
        for (; clicks == 0; made++)
        {
            Ui.Click(button);
            Frames((int)(every * 60));
        }
        Assert.Equal(needed, made);
    }

    [Theory]
    [InlineData("mouse")]
    [InlineData("own key")]
    [InlineData("focus")]
    public void A_handler_that_throws_is_logged_with_its_object_and_the_frame_goes_on(string way)
    {
        Button button = Counted(Place("<object><Canvas/><object name='Clumsy'><Button key='R'/></object></object>"));
        button.Clicked += () => throw new InvalidOperationException();

        if (way == "mouse") Ui.Click(button);
        if (way == "focus") Tap(Key.Tab);
        // The focus case needs Tab first, and then Enter presses what has the focus; the own key
        // case sends R with no focus set.
        if (way != "mouse") Tap(way == "focus" ? Key.Enter : Key.R);
        Frames(3);
        ExpectError("Clumsy");
    }

    [Fact]
    public void Only_the_player_makes_a_toggle_or_a_slider_tell()
    {
        SceneObject root = Place("""
            <object><Canvas/>
              <object rect='0 0 200 30'><Toggle/></object>
              <object rect='0 100 218 30'><Slider max='4'/></object>
            </object>
            """);
        (Toggle toggle, Slider slider) = (root.GetInChildren<Toggle>()!, root.GetInChildren<Slider>()!);
        toggle.Changed += _ => clicks++;
        slider.Changed += _ => clicks++;
        (toggle.IsOn, slider.Value) = (true, 9);
        // The 9 is cut to the maximum of 4, and neither assignment raises Changed.
        Assert.Equal((0, 4), (clicks, slider.Value));

        Ui.Click(toggle);
        Frames(3);
        // Going 80 down takes the pointer well off the 30 high slider, so the drag has to go on
        // outside its box.
        Drag(slider.Box.ScreenCenter, slider.Box.ScreenCenter - new Vector2(50, 80));
        Assert.Equal((false, 1), (toggle.IsOn, slider.Value));
        // One call comes from the toggle and at least one from the slider, which may tell more
        // than once during a drag.
        Assert.True(clicks >= 2);
    }

    [Fact]
    public void Arrows_move_the_focus_past_what_cannot_be_used_and_Enter_presses_only_the_focused()
    {
        SceneObject root = Place("""
            <object><Canvas/>
              <object rect='0 0 90 40'><Button key='Enter' text='first'/></object>
              <object rect='0 50 90 40'><Button usable='false'/></object>
              <object rect='0 100 90 40'><Button text='last'/></object>
              <object rect='0 900 90 40'><Button text='below the screen'/></object>
            </object>
            """);
        List<string> pressed = [];
        foreach (Button button in root.GetAllInChildren<Button>()) button.Clicked += () => pressed.Add(button.Text);
        // Two Downs must end on 'last', past the unusable button and not on the one below the
        // screen. Enter is also the own key of 'first', yet the focused button takes it.
        Tap(Key.Down, Key.Down, Key.Enter);
        Assert.Equal(["last"], pressed);
    }

    [Theory]
    [InlineData(Key.Enter, "Al<b>", 1)]
    [InlineData(Key.Escape, "Al", 0)]
    public void A_field_takes_typing_up_to_its_limit_and_keeps_keys_from_buttons(Key last, string expected, int submits)
    {
        SceneObject root = Place($"""
            <object><Canvas/>
              <object rect='0 0 200 40'><InputField text='Al' limit='6'/></object>
              <object rect='0 50 90 40'><Button key='{last}'/></object>
            </object>
            """);
        Counted(root);
        InputField field = root.GetInChildren<InputField>()!;
        // Counting down from the expected number leaves 0 when Submitted was raised exactly that
        // often.
        field.Submitted += _ => submits--;
        Ui.Click(field);
        Frames(3);
        Input.Type("<b>😀 too long");
        Frames();
        // Typing stops at six characters, so one fits after 'Al<b>' and Backspace takes it away
        // again. Enter then submits, while Escape brings back 'Al'. The button with the same key
        // must stay silent in both cases.
        Tap(Key.Backspace, last);
        Assert.Equal((expected, 0, 0), (field.Text, submits, clicks));
    }

    [Fact]
    public void A_held_backspace_goes_on_erasing_and_a_letter_typed_with_enter_counts()
    {
        InputField field = new SceneObject("Screen").Add<Canvas>().Object.Add<InputField>();
        string? submitted = null;
        field.Submitted += text => submitted = text;
        field.Text = "PLAYER12345";
        Frames();
        field.Edit();
        Input.Press(Key.Backspace);
        // Five frames erase a single character; only a longer hold repeats, and the next 120
        // frames must clear the other ten.
        Frames(5);
        Assert.Equal("PLAYER1234", field.Text);
        Frames(120);
        Input.Release(Key.Backspace);
        // No frame runs between typing and Enter, so both arrive together and the letters must be
        // taken in before the text is submitted.
        Input.Type("Al");
        Tap(Key.Enter);
        Assert.Equal("Al", submitted);
    }

    Button Counted(SceneObject root)
    {
        Button button = root.GetInChildren<Button>()!;
        button.Clicked += () => clicks++;
        return button;
    }

    static void Tap(params Key[] keys)
    {
        foreach (Key key in keys)
        {
            // Each key gets its own frames, so that keys are handled one after the other and not
            // as one chord.
            Input.Tap(key);
            Frames(2);
        }
    }

    static void Drag(Vector2 from, Vector2 to)
    {
        Input.MoveMouse(from);
        Input.Press(Key.MouseLeft);
        // Frames run after each stage, so that press, move and release are seen as separate
        // events.
        Frames();
        Input.MoveMouse(to);
        Frames();
        Input.Release(Key.MouseLeft);
        Frames();
    }
}
