namespace Halvex.Art;

/// One house with a flat roof that can be walked on, or a pitched one. Its origin is the foot of its front.
public class House : Prop
{
    public enum Roofs { Flat, Eaves, Gable }

    public Vector3 Size = new(8, 6, 8);
    public Color Color = Color.Hex("8C8090");
    public Roofs Roof;

    /// The front's ground floor has no windows, so that something else can stand there.
    public bool IsBare;

    protected override string SurfaceTag => "stone";

    public override void Build(Model model)
    {
        var house = new Housefront(model, Size, Color);
        house.AddWalls(hasShop: IsBare);
        if (Roof == Roofs.Flat) house.AddFlatRoof();
        else house.AddPitchedRoof(showsGable: Roof == Roofs.Gable);
        model.Add(house.Shape);
    }

    public override IEnumerable<Bounds> Blocks() => [new(new Vector3(0, Size.Y / 2, Size.Z / 2), Size)];
}
