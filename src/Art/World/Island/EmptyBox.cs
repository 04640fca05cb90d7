/*
 * Assembles an open box from steel slabs sized by Size, with nine dark sockets on a velvet bed and
 * a lid tipped back from the +z rim.
 */
using static Halvex.Art.Townwork;

namespace Halvex.Art;

/// The Director's strongbox for nine sparks, with its lid open and nothing in it.
public class EmptyBox : Prop
{
    static readonly Paint Velvet = new("8E2620", Detail.Cloth);

    public Vector3 Size = new(1.1f, 0.55f, 0.7f);

    public override void Build(Model model)
    {
        var steel = Enamel(Color.Hex("C8C4BA"));
        model.Add(model.Box(new(Size.X, 0.08f, Size.Z), 0.02f, steel).Move(0, 0.04f, 0));
        foreach (int side in Sides)
        {
            model.Add(model.Box(new(0.08f, Size.Y, Size.Z), 0.02f, steel).Move(side * Size.X / 2, Size.Y / 2, 0));
            model.Add(model.Box(new(Size.X, Size.Y, 0.08f), 0.02f, steel).Move(0, Size.Y / 2, side * Size.Z / 2));
        }
        model.Add(model.Box(new(Size.X - 0.1f, 0.1f, Size.Z - 0.1f), 0, Velvet).Move(0, 0.16f, 0));
        // The remainder picks the column and the quotient the row: socket 5 gives column 1 and row
        // 0 about the middle. The discs top out at 0.22, just above the velvet's 0.21.
        for (int socket = 0; socket < 9; socket++)
        {
            var at = new Vector3((socket % 3 - 1) * Size.X * 0.28f, 0.2f, (socket / 3 - 1) * Size.Z * 0.28f);
            model.Add(Solid.Cylinder(0.07f, 0.07f, 0.02f, sides: 8, Paints.Gloom).Move(at));
        }
        // Shifts the hinge edge onto the x axis first, so that the turn swings the lid about it.
        // At -105 degrees it leans 15 past upright.
        var lid = model.Box(new(Size.X + 0.08f, 0.08f, Size.Z + 0.08f), 0.02f, steel).Move(0, 0.04f, -Size.Z / 2);
        model.Add(lid.Turn(-105, 0, 0).Move(0, Size.Y, Size.Z / 2));
    }
}
