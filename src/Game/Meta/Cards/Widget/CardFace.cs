/*
 * Paints the wordless part of a card in layers, from the back forward. Paint scales the canvas to
 * a card 150 units wide, draws the frame, then clips to a window inside it for the ground with its
 * rays, the picture, the foot and the gloss, and last strokes the window's edge. The category
 * decides how the picture is placed, the rarity sets the glow and the diamonds, and Tones gives
 * the colours. A hidden card has its own tones and picture.
 */
using SkiaSharp;
using static Halvex.Game.DataCard;

namespace Halvex.Game;

/// Everything of a card that is not words: glow, frame, rays, picture and the diamonds of its rarity, in a box of any size.
public class CardFace : Graphic
{
    public const float Width = 150;
    const string HiddenPicture = "KorvanePrefabs/CardTextures/hiddencard";
    const float Cut = 17, FrameWidth = 5;
    const float LightAt = 0.37f;
    const int RayCount = 12;
    const float WeaponDegrees = -27;
    const float DiamondsAboveFoot = 66, DiamondRadius = 5, DiamondPitch = 12;

    /// Where the picture of a hero lies, as shares of the card's width; only head and shoulders show.
    static readonly SKRect PortraitPlace = SKRect.Create(-0.2f, 0.1f, 1.4f, 1.867f);

    public DataCard? Card;
    public bool IsHidden;

    /// Darkens the lower part for a name, and shows the diamonds above it.
    public bool HasFoot = true;

    protected override float Margin => 34;

    CardTones Tones => IsHidden ? CardTones.Hidden : CardTones.Of(Card!);
    /// <summary>
    /// Minus one means no rarity, so the diamond loop in PaintFoot does not run.
    /// </summary>
    int Rarity => IsHidden || Card!.categoria == _categoria.carta_otras ? -1 : (int)Card.rareza;

    /// <summary>
    /// Names the fields that Paint draws from; a new one that alters the drawing belongs here too.
    /// </summary>
    protected override void Describe(ref Look look)
    {
        look.Add(Card?.id ?? -1);
        look.Add(IsHidden);
        look.Add(HasFoot);
    }

    protected override void Paint(Painter painter, SKRect area)
    {
        if (Card == null) return;

        // An area of 300 by 450 gives a scale of 2 and a card of 150 by 225, so the constants hold
        // at any size.
        float scale = area.Width / Width;
        painter.Canvas.Scale(scale);
        SKRect card = SKRect.Create(Width, area.Height / scale);
        PaintFrame(painter, card);

        SKPath window = painter.Outline(Shape.Cut, Painter.Inset(card, FrameWidth), Cut - FrameWidth / 2);
        using (painter.Clip(window))
        {
            PaintGround(painter, card);
            PaintPicture(painter, card);
            if (HasFoot) PaintFoot(painter, card);
            PaintGloss(painter, card);
        }
        // Stroked after the clip has ended, or the outer half of the line would be cut away.
        painter.Stroke(window, Tones.Deep.WithAlpha(0.85f));
    }

    void PaintFrame(Painter painter, SKRect card)
    {
        var (main, light, dark, _) = Tones;
        SKPath outline = painter.Outline(Shape.Cut, card, Cut);
        if (!IsHidden) painter.Glow(outline, main.WithAlpha(0.4f + 0.1f * Rarity), blur: 7 + Rarity);
        painter.Shadow(outline, drop: 6, blur: 7, strength: 0.6f);
        painter.Fill(outline, painter.Between(default, new(card.Right, card.Bottom), light, main, dark, main, light, dark));
    }

    void PaintGround(Painter painter, SKRect card)
    {
        Vector2 source = new(card.MidX, card.Height * LightAt);
        float reach = card.Height * 0.75f;
        painter.Fill(card, painter.Radial(source.X, source.Y, reach, Tones.Main.Lighter(0.25f), Tones.Dark, Tones.Deep));

        Ink ray = painter.Radial(source.X, source.Y, reach, Tones.Light.WithAlpha(0.3f), Tones.Light.WithAlpha(0));
        // Each of the 12 rays fills 0.45 of its 30 degrees, so 13.5 are lit and 16.5 left between.
        // The clip trims their far ends.
        for (int i = 0; i < RayCount; i++)
        {
            Vector2 from = OnCircle(i), to = OnCircle(i + 0.45f);
            painter.Fill(painter.Polygon(source.X, source.Y, from.X, from.Y, to.X, to.Y), ray);
        }

        Vector2 OnCircle(float step) =>
            source + new Vector2(MathF.Cos(step * MathF.Tau / RayCount), MathF.Sin(step * MathF.Tau / RayCount)) * card.Height;
    }

    void PaintPicture(Painter painter, SKRect card)
    {
        var shown = IsHidden ? Resources.Load<Picture>(HiddenPicture) : Card!.card_jpg_texture_delayed?.Value;
        if (shown is not { } picture) return;

        float middle = HasFoot ? card.Height * (LightAt + 0.03f) : card.MidY;
        switch (IsHidden ? _categoria.carta_otras : Card!.categoria)
        {
            case _categoria.carta_rara:
                painter.Draw(picture, SKRect.Create(Width, Width * picture.Size.Y / picture.Size.X), Color.White);
                break;
            case _categoria.carta_personaje:
                // Both axes scale by the width, giving a place 210 wide that starts at -30: it
                // overhangs the card, and the clip crops it.
                PaintLit(painter, picture, SKMatrix.CreateScale(Width, Width).MapRect(PortraitPlace));
                break;
            case _categoria.carta_weapon:
                using (painter.Move(card.MidX, middle))
                {
                    painter.Canvas.RotateDegrees(WeaponDegrees);
                    PaintLit(painter, picture, Centred(picture, Width * 1.08f));
                }
                break;
            default:
                using (painter.Move(card.MidX, middle))
                    PaintLit(painter, picture, Centred(picture, Width * (Card!.IsGoods() ? 0.58f : 0.76f)));
                break;
        }
    }

    static SKRect Centred(Picture picture, float longestSide)
    {
        // The longest side sets the scale: 400 by 200 at 162 becomes 162 by 81. The rectangle is
        // centred on the origin, so a weapon turns about its own middle.
        Vector2 half = picture.Size * longestSide / MathF.Max(picture.Size.X, picture.Size.Y) / 2;
        return new(-half.X, -half.Y, half.X, half.Y);
    }

    /// <summary>
    /// The order makes the effect: a blurred shadow 4 units down, a light copy shifted up and
    /// right, and the picture over both, leaving only their edges in sight.
    /// </summary>
    void PaintLit(Painter painter, Picture picture, SKRect place)
    {
        using (painter.Move(0, 4))
            painter.Silhouette(picture, place, Tones.Deep.WithAlpha(0.7f), blur: 4);
        using (painter.Move(1.5f, -1.2f))
            painter.Silhouette(picture, place, Tones.Light);
        painter.Draw(picture, place, Color.White);
    }

    void PaintFoot(Painter painter, SKRect card)
    {
        SKRect fade = card with { Top = card.Height * 0.56f, Bottom = card.Height * 0.82f };
        painter.Fill(card, painter.Down(fade, Tones.Deep.WithAlpha(0), Tones.Deep.WithAlpha(0.94f)));
        // A rarity of 2 gives three diamonds at -12, 0 and 12 from the middle.
        for (int i = 0; i <= Rarity; i++)
        {
            float x = card.MidX + (i - Rarity / 2f) * DiamondPitch, y = card.Bottom - DiamondsAboveFoot, r = DiamondRadius;
            SKPath diamond = painter.Polygon(x, y - r, x + r, y, x, y + r, x - r, y);
            painter.Fill(diamond, Tones.Light);
            painter.Stroke(diamond, Tones.Deep, width: 1);
        }
    }

    static void PaintGloss(Painter painter, SKRect card)
    {
        SKRect band = SKRect.Create(Width * 0.05f, 0, Width / 2, card.Height * 0.62f);
        // Runs from 7.5 to 82.5 at the top and from -75 to 7.5 at the bottom; the clip drops what
        // lies left of the card.
        SKPath slanted = painter.Polygon(band.Left, 0, band.Right, 0, band.Left, band.Bottom, -band.Width, band.Bottom);
        painter.Fill(slanted, painter.Down(band, Color.White.WithAlpha(0.16f), Color.White.WithAlpha(0)));
    }
}
