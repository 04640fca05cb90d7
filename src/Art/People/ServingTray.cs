/*
 * Builds the tray flat at radius 1, then scales it and stands it upright into a mesh shared by
 * trays of equal radius.
 */
namespace Halvex.Art;

/// A round silver tray with a beaded rim and two handles, facing +z.
public class ServingTray : MeshRenderer
{
    const int Beads = 28;

    static readonly Paint Silver = new("929CA8", Detail.Metal, gloss: 0.6f);
    static readonly Paint Gold = new("8F6A2C", gloss: 0.8f);

    /// <summary>
    /// Measured to the rim; the handles reach about 1.2 times as far.
    /// </summary>
    public float Radius = 0.42f;

    protected override void OnCreated()
    {
        StandsOut = true;
        // The scale is baked into the shared mesh, so the key needs Radius; anything else that
        // Make comes to depend on must join it.
        if (!App.IsHeadless) Mesh = SharedMeshes.Get(["ServingTray", Radius], () => Make().Scale(Radius).Turn(90, 0, 0).ToMesh());
    }

    // Lying flat, with a radius of 1.
    static Shape Make()
    {
        // The points at 0.5 and 0.46 lie level with their neighbours: they only part off bands for
        // colour.
        Vector2[] profile =
        [
            new(0, -0.04f), new(0.75f, -0.04f), new(1, 0.05f), new(1, 0.08f), new(0.84f, 0.06f), new(0.74f, 0), new(0.5f, 0),
            new(0.46f, 0), new(0, 0),
        ];
        var tray = Solid.Lathe(profile, sides: 32, Silver, band => band == 6 ? Gold.Color : Silver.Color.Shade(1 - 0.04f * band));
        var bead = Solid.Ball(radius: 0.05f, sides: 6, rings: 4, Gold).Move(0.97f, 0.08f, 0);
        for (int i = 0; i < Beads; i++) tray.Add(bead.Copy().Turn(0, 360f * i / Beads, 0));

        Vector3[] bow = [new(0.95f, 0, -0.25f), new(1.18f, 0, -0.16f), new(1.18f, 0, 0.16f), new(0.95f, 0, 0.25f)];
        var handle = Solid.Tube(bow, _ => 0.035f, sides: 6, Gold);
        tray.Add(handle).Add(handle.Copy().Turn(0, 180, 0));
        // This turn cancels the later one by 90 degrees, and the lift clears the face at height 0.
        return tray.Add(Banner.Emblem(size: 0.6f, Gold).Turn(-90, 0, 0).Move(0, 0.01f, 0));
    }
}
