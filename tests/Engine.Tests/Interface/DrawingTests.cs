/*
 * Draws small screens into a bitmap and judges the interface by its pixels, or by measured widths
 * where no drawing is needed. Tests place markup, change it, call Draw and then read the shared
 * bitmap screen, whose row 0 is at the top. Draw shows the present state without running frames,
 * so tests about time call Seconds or Frames first. InkAfterDrawing reduces a drawing to the
 * rectangle that its visible pixels take up.
 */
using SkiaSharp;

namespace Halvex.Tests;

public class DrawingTests : WorldTest
{
    readonly SKBitmap screen = new(Screen.ReferenceWidth, Screen.ReferenceHeight);

    [Fact]
    public void Order_of_canvases_comes_before_order_of_creation_and_groups_fade_together()
    {
        // The upper canvas is made first on purpose: if creation decided the order, the blue would
        // hide the red. Half of 255 is 127.5, so both channels end near 127.
        Place("<object><Canvas order='2'/><Group alpha='0.5'/><Image color='FF0000'/></object>");
        Place("<object><Canvas order='1'/><Image color='0000FF'/></object>");
        Draw();
        SKColor mixed = screen.GetPixel(25, 25);
        Assert.InRange(mixed.Red, 126, 129);
        Assert.InRange(mixed.Blue, 126, 129);
    }

    /// <summary>
    /// The samples are a point at the bottom left (20, 80) and one at the top right (80, 20).
    /// 'Right' grows from the left edge and so inks only the first, while 'Clockwise' starts at the
    /// top and covers the right half, so only the second.
    /// </summary>
    [Theory]
    [InlineData("Right", true, false)]
    [InlineData("Up", true, false)]
    [InlineData("Down", false, true)]
    [InlineData("Clockwise", false, true)]
    [InlineData("CounterClockwise", true, false)]
    public void A_filled_picture_shows_the_half_that_it_grows_from(string mode, bool bottomLeft, bool topRight)
    {
        Place($"<object><Canvas/><object rect='0 0 100 100'><Slab shape='Rect' fill='0.5' fillMode='{mode}'/></object></object>");
        Draw();
        Assert.Equal((bottomLeft, topRight), (screen.GetPixel(20, 80).Alpha > 0, screen.GetPixel(80, 20).Alpha > 0));
    }

    [Theory]
    [InlineData("Eine ausgesprochen lange Übersetzung", 60)]
    [InlineData("Достопримечательности", 24)]
    [InlineData("とても長い翻訳はスペースがなくても折り返されます", 60)]
    public void A_long_text_stays_inside_its_box(string text, int height)
    {
        Place($"<object><Canvas/><object rect='100 100 150 {height}'><Label text='{text}' size='24'/></object></object>");
        SKRectI ink = InkAfterDrawing();
        // The box reaches from 100 to 250 across and starts 100 down; 5 pixels are allowed on each
        // side for overhanging glyphs and smoothing.
        Assert.True(new SKRectI(95, 95, 255, 105 + height).Contains(ink), ink.ToString());
        // Keeps a text that was shrunk to almost nothing from passing.
        Assert.True(ink.Width > 90, ink.ToString());
    }

    /// <summary>
    /// The line break in each text marks where the label should wrap by itself. The text is drawn
    /// with the break and without it, and the two pictures must match pixel for pixel.
    /// </summary>
    [Theory]
    [InlineData("現在のデータを\n上書きしますか")]
    [InlineData("荷物をすぐ\n受け取ろう")]
    [InlineData("卫兵都在梦里\n走路。")]
    public void A_line_without_spaces_ends_with_a_phrase_and_leaves_no_single_letter(string broken)
    {
        Label label = Place("<object><Canvas/><object rect='0 0 170 80'><Label size='20' wrap='true'/></object></object>")
            .GetInChildren<Label>()!;
        SKColor[] Drawn(string text)
        {
            label.Text = text;
            Draw();
            // Pixels hands out a new array, so the first picture survives the second drawing.
            return screen.Pixels;
        }

        Assert.Equal(Drawn(broken), Drawn(broken.Replace("\n", "")));
    }

    [Fact]
    public void Marks_are_obeyed_unless_they_are_off_and_a_broken_one_is_shown()
    {
        Label label = Place("<object><Canvas/><Label size='20'/></object>").Get<Label>()!;
        float WidthOf(string text)
        {
            // PreferredWidth has to follow the new text at once, as nothing is drawn in between.
            label.Text = text;
            return label.PreferredWidth;
        }

        float plain = WidthOf("Tomo");
        Assert.Equal(plain, WidthOf("<color=naranja>To</color><color=#00FF00>mo</color>"));
        // 40 against the label's own size of 20 should come out at about twice the width.
        Assert.InRange(WidthOf("<size=40>Tomo</size>") / plain, 1.9, 2);
        // A size that is no number leaves the mark standing as plain text, which makes the line
        // far longer than the four letters alone.
        Assert.True(WidthOf("<size=big>Tomo") > 2 * plain);
        label.Marks = false;
        Assert.True(WidthOf("<b>Tomo</b>") > 2 * plain);
    }

    [Fact]
    public void A_label_follows_the_language_until_its_text_is_set()
    {
        Label label = Place("<object><Canvas/><Label say='YES'/></object>").Get<Label>()!;
        // The lookup ignores its key and gives the same word for everything, so only the change of
        // language can alter the ink.
        Ui.UseTexts("de", _ => "JA");
        int shortWidth = InkAfterDrawing().Width;
        Ui.UseTexts("tr", _ => "EVET EVET");
        Assert.True(InkAfterDrawing().Width > 2 * shortWidth);

        // Setting Text cuts the tie to 'YES', so the next change of language must leave the 12
        // alone.
        label.Text = "12";
        Ui.UseTexts("de", _ => "JA");
        Assert.Equal("12", label.Text);
    }

    [Fact]
    public void Moving_fading_and_filling_allocate_nothing()
    {
        SceneObject root = Place("""
            <object><Canvas/><object rect='0 0 auto 40'><Row/><Group/>
              <object rect='0 0 auto 40'><Label say='WAVE'/></object>
              <object rect='0 0 90 20'><Bar trails='true'/></object>
              <object rect='0 0 90 40'><Button text='GO' glow='true' key='Enter'/></object>
            </object></object>
            """);
        (Group group, Bar bar) = (root.GetInChildren<Group>()!, root.GetInChildren<Bar>()!);
        using SKCanvas canvas = new(screen);
        long before = 0;
        for (int frame = 0; frame < 40; frame++)
        {
            // The first ten frames may allocate while caches fill; the thirty after them must not
            // add a single byte on this thread.
            if (frame == 10) before = GC.GetAllocatedBytesForCurrentThread();
            // Runs from 1 down to 0.22 and never reaches 0, so the group stays visible and is
            // really drawn in each frame.
            group.Alpha = bar.Fill = 1 - frame / 50f;
            group.Transform.LocalPosition = new Vector3(frame, 0, 0);
            Frames();
            // Uses one canvas for all frames, because the Draw helper makes a new SKCanvas at each
            // call and would spoil the count.
            Ui.Draw(canvas, screen.Width, screen.Height);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Each change touches something that overlaps or is clipped: the tile sticks out of its masked
    /// window, and the window lies partly under 'Other'. A patch that forgets a neighbour or an old
    /// position would therefore leave wrong pixels.
    /// </summary>
    [Theory]
    [InlineData("move")]
    [InlineData("hide")]
    [InlineData("reorder")]
    [InlineData("unmask")]
    [InlineData("rename")]
    [InlineData("tilt")]
    public void A_menu_that_is_only_patched_looks_as_if_it_were_drawn_whole(string change)
    {
        SceneObject root = Place("""
            <object><Canvas/><Image color='10203080'/><Image color='40302080'/>
              <object name='Window' rect='100 100 120 80'><Mask shape='Slab'/>
                <object name='Tile' rect='60 20 120 40' turn='0 0 20'><Slab color='rojo' shadow='1'/><Label text='A'/></object>
              </object>
              <object name='Other' rect='150 120 90 90'><Ring fill='0.4' thickness='20'/></object>
            </object>
            """);
        (Transform window, Transform tile) = (root.Transform.FindDeep("Window")!, root.Transform.FindDeep("Tile")!);
        // The menu has to be drawn before the change, or there would be no earlier picture to
        // patch.
        Draw();
        Draw();
        if (change == "move") tile.LocalPosition = new Vector3(-50, 7, 0);
        if (change == "hide") tile.Object.IsOn = false;
        if (change == "reorder") window.SiblingIndex = 1;
        if (change == "unmask") window.Get<Mask>()!.Enabled = false;
        if (change == "rename") tile.Get<Label>()!.Text = "BCD";
        if (change == "tilt") root.Transform.LocalRotation = Quaternion.Euler(4, -5, 0);
        Draw();
        // Bytes is a copy, so the drawings below don't overwrite it. The comparison goes channel
        // by channel, in int, so a difference below zero doesn't wrap.
        byte[] patched = screen.Bytes;

        // Drawing once with the menu off removes it from the picture, so that the next drawing has
        // to build it anew.
        root.IsOn = false;
        Draw();
        root.IsOn = true;
        Draw();

        // Skia smooths a curve slightly differently where a patch cuts it; a stale pixel would be off by far more.
        Assert.InRange(patched.Zip(screen.Bytes, (a, b) => Math.Abs(a - b)).Max(), 0, 16);
    }

    [Fact]
    public void What_is_closed_fades_out_under_its_canvas_even_when_it_is_destroyed()
    {
        SceneObject root = Place("""
            <object><Canvas order='2'/>
              <object name='Panel'><Image color='FF0000'/><object rect='fill'><Mask shape='Slab'/><Slab color='rojo'/></object></object>
              <object rect='0 0 100 100'><Image color='0000FF'/></object>
            </object>
            """);
        Place("<object><Canvas order='1'/><Image color='000000'/></object>");
        Draw();
        SceneObject panel = root.Transform.FindDeep("Panel")!.Object;
        // The fade has to start while the panel still exists; its picture must then outlive the
        // object destroyed on the next line.
        Ui.FadeOut(panel);
        panel.Destroy();

        Seconds(0.06f);
        Draw();
        // Part of the way through the fade, red is neither full nor gone.
        Assert.InRange(screen.GetPixel(600, 300).Red, 60, 230);
        // The blue sibling comes after the panel, so the fading picture must stay beneath it and
        // not jump to the top.
        Assert.Equal(SKColors.Blue, screen.GetPixel(50, 50));
        Seconds(0.08f);
        Draw();
        // After 0.14 seconds in all, only the black canvas of lower order is left here.
        Assert.Equal(SKColors.Black, screen.GetPixel(600, 300));
    }

    [Fact]
    public void A_canvas_that_is_turned_is_drawn_in_perspective()
    {
        SceneObject root = Place("<object><Canvas/><object rect='fill 200 200'><Image color='white'/></object></object>");
        root.Transform.LocalRotation = Quaternion.Euler(0, 20, 0);
        Draw();
        // Counts the visible pixels of one column. Columns 980 and 300 both lie 340 from the
        // middle at 640, so without perspective they would hold equally many.
        int InkIn(int column) => Enumerable.Range(0, screen.Height).Count(row => screen.GetPixel(column, row).Alpha > 128);

        // Its right side has come towards the viewer.
        Assert.InRange(InkIn(980) - InkIn(300), 20, 200);
    }

    [Fact]
    public void A_large_picture_may_come_late_and_holds_up_no_frame()
    {
        Place("<object><Canvas/><object rect='0 0 100 100'><Slab comesLate='true'/></object></object>");
        bool ShowsNow()
        {
            Draw();
            return screen.GetPixel(50, 50).Alpha > 0;
        }

        // The first drawing must come back without waiting for the picture, and so shows nothing
        // yet.
        Assert.False(ShowsNow());
        // Every poll draws again, until the picture is there or 30 seconds have passed.
        Assert.True(SpinWait.SpinUntil(ShowsNow, TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void Every_picture_of_the_game_can_be_decoded()
    {
        List<ContentFile> files = [.. Resources.AllFiles.Where(file => file.Extension is ".svg" or ".png" or ".webp")];
        // Assert.All passes on an empty list, so a search that finds no files has to fail here.
        Assert.NotEmpty(files);
        Assert.All(files, file => Assert.True(Resources.Load<Picture>(file.Path)!.Size.X > 1, file.Path));
    }

    void Draw()
    {
        using SKCanvas canvas = new(screen);
        // Clears to transparent, which is why an alpha above 0 means that something was drawn
        // there.
        canvas.Clear();
        Ui.Draw(canvas, screen.Width, screen.Height);
    }

    /// <summary>
    /// Gives the bounds of all pixels more than half opaque. Pixels run row by row, so at a width
    /// of 1280 index 1281 is column 1, row 1. Right and bottom name the last inked pixel, so Width
    /// is one less than the number of columns. A blank drawing throws, as Min finds no elements.
    /// </summary>
    SKRectI InkAfterDrawing()
    {
        Draw();
        SKColor[] pixels = screen.Pixels;
        (int X, int Y)[] inked = [.. Enumerable.Range(0, pixels.Length).Where(i => pixels[i].Alpha > 128)
            .Select(i => (i % Screen.ReferenceWidth, i / Screen.ReferenceWidth))];
        return new SKRectI(inked.Min(p => p.X), inked.Min(p => p.Y), inked.Max(p => p.X), inked.Max(p => p.Y));
    }
}
