namespace Halvex.Art;

/// An upright steel tank with hoops, a band of colour and a low cone for a roof. A slim one is a funnel.
public class Silo : Prop
{
    const int Hoops = 4;

    public float Radius = 2, Height = 4;
    public Color Color = Color.Hex("B8B8AC"), Band = Steelwork.Teal;

    protected override string SurfaceTag => "metal";

    protected override float LooseMaxDistance => 70;

    public override void Build(Model model)
    {
        int sides = model.Sides(20);
        for (int ring = 0; ring < Hoops; ring++)
        {
            var paint = Steelwork.Enamel(ring == Hoops - 2 ? Band : Color);
            var plates = Solid.Lathe([new(Radius, 0), new(Radius, Height / Hoops)], sides, paint)
                .Move(0, Height * ring / Hoops, 0);
            var hoop = Solid.Cylinder(Radius + 0.03f, Radius + 0.03f, height: 0.07f, sides, Paints.Iron);
            model.Add((ring == 0 ? plates.Rusted() : plates).Add(hoop.Move(0, Height * (ring + 1) / Hoops - 0.05f, 0)));
        }
        model.Add(Solid.Cylinder(Radius, Radius * 0.12f, Radius * 0.25f, sides, Steelwork.Enamel(Color)).Move(0, Height, 0)
            .Sanded());
    }

    public override IEnumerable<Bounds> Blocks() => [Standing(Radius * 1.75f, Height, Radius * 1.75f)];
}
