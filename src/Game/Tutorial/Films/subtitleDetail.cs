/*
 * Shows one subtitle line at its place and size, translating and laying it out only when its key
 * changes.
 */
namespace Halvex.Game;

/// One box of subtitles.
public class subtitleDetail : Component
{
    public string textid = "";
    public Group subtitles_canvas;
    public Box subtitles_rect;
    public Label subtitles_text;

    public void Show(VideoPlayerVantor.VideoSubtitlesDetail line)
    {
        // Alpha comes first, since VideoPlayerVantor clears it each frame even for an unchanged
        // line.
        subtitles_canvas.Alpha = 1;
        if (textid == line.TextToShow) return;
        textid = line.TextToShow;
        subtitles_text.Text = LoadLanguage.gettext(textid);
        subtitles_rect.Transform.LocalPosition = new(line.pos_box, 0);
        subtitles_rect.Size = line.box_dimensions;
    }
}
