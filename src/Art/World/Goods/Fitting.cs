namespace Halvex.Art;

/// One of a place's waist-high things, which are everybody's cover and so are made to any size.
public abstract class Fitting : Prop
{
    /// How far what is put on a face stands out from it.
    const float Proud = 0.008f;

    public Vector3 Size = new(0.9f, 1.02f, 0.6f);
    public Color Color;

    public sealed override void Build(Model model)
    {
        foreach (var part in Parts(model)) model.Add(part);
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Size.X, Size.Y, Size.Z)];

    protected abstract IEnumerable<Shape> Parts(Model model);

    /// A box by its size and its foot, both as shares of the whole.
    protected Shape Piece(Model model, Vector3 size, Vector3 foot, Paint paint) => model.Block(size * Size, foot * Size, paint);

    /// A layer of the whole thing between two shares of its height, `inset` smaller all round.
    protected Shape Layer(Model model, float from, float to, float inset, Paint paint) =>
        model.Block(new(Size.X - 2 * inset, Size.Y * (to - from), Size.Z - 2 * inset), Vector3.Up * (Size.Y * from), paint);

    /// Puts a flat thing on the front and on the back.
    protected Shape OnBothFaces(Shape face, float inset = 0) =>
        face.Move(0, 0, inset - Size.Z / 2 - Proud).Add(face.Copy().Turn(0, 180, 0));
}
