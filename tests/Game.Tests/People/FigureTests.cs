/*
 * Checks a figure's body: its skinned mesh, its ragdoll, the wagon walls that hold it, and the
 * error report of the clip reader. Skinned repeats the skinning on the processor, so the tests can
 * tell where a vertex is from the current bones. The ragdoll tests switch the Animator off before
 * building the ragdoll, as both would move the same bones.
 */
using Halvex.Art;

namespace Halvex.Tests;

public class FigureTests : WorldTest
{
    /// <summary>
    /// Blends the vertex as moved by each of its four bones, by weight. The position is copied
    /// first because a local function cannot capture an in parameter.
    /// </summary>
    static Vector3 Skinned(SkinnedMeshRenderer skin, in Vertex vertex)
    {
        var rest = vertex.Position;
        // Vectors are rows here, so the bind pose on the left applies first and takes the vertex
        // into the bone's space, then the bone's matrix takes it to the world.
        Vector3 By(byte bone) => Vector3.Transform(rest, skin.BindPoses[bone] * skin.Bones[bone].Matrix);

        var weights = vertex.Weights;
        return By(vertex.Bone0) * weights.X + By(vertex.Bone1) * weights.Y + By(vertex.Bone2) * weights.Z
            + By(vertex.Bone3) * weights.W;
    }

    [Fact]
    public void The_mesh_stands_where_it_was_made_and_falls_with_the_ragdoll_while_the_hat_goes_its_own_way()
    {
        // A box 1 high centred at -0.5 has its top at y = 0.
        Place("""<object at="0 -0.5 0"><BoxCollider size="20 1 20"/></object>""");
        var outfit = Resources.Spawn<Outfit>("People/Rifleman")!;
        var skin = outfit.Skin!;
        var mesh = new Tailor(outfit.Look, outfit.FarTriangles).Make();
        Assert.InRange(mesh.TriangleCount, 1500, outfit.FarTriangles);
        // This must come before any frame runs: only in the rest pose do bind pose and bone cancel
        // out and give the vertex back.
        Assert.All(mesh.Vertices, vertex => Assert.InRange(Vector3.Distance(vertex.Position, Skinned(skin, vertex)), 0, 0.001f));

        Frames(10);
        outfit.Get<Animator>()!.Enabled = false;
        outfit.Get<Person>()!.LoseHat(Vector3.Forward);
        Ragdoll.Build(outfit.Transform, Vector3.Back * 2);
        Seconds(4);

        Assert.All(mesh.Vertices, vertex => Assert.InRange(Skinned(skin, vertex).Y, -0.15f, 0.9f));
        // The hat was sent forwards and the body pushed back, so a hat still tied to the head
        // could not be this far ahead.
        Assert.True(outfit.Transform.FindDeep("Hat")!.Position.Z > outfit.Transform.FindDeep("Head")!.Position.Z + 1);
    }

    [Fact]
    public void The_sides_of_a_wagon_hold_the_fallen_but_no_shot()
    {
        Place("""<object><RailWagon form="Cells"/></object>""");
        // The line crosses the wagon's side at x from 2 to 5 and must meet nothing shootable,
        // while the same side stops the body below.
        Assert.False(Physics.Linecast(new(2, 2.5f, 8), new(5, 2.5f, 8), out _, Layers.Shootable));

        var person = Resources.Spawn<Person>("People/Rifleman")!;
        person.Transform.Position = new(2.3f, 2.1f, 8);
        person.Get<Animator>()!.Enabled = false;
        person.Object.SetLayerDeep(Layers.Wreckage);
        Ragdoll.Build(person.Transform, Vector3.Right * 2);
        Seconds(4);

        Assert.All(Enum.GetValues<Bone>(), bone => Assert.InRange(person[bone].Position.X, 0, 3.15f));
    }

    [Fact]
    public void A_mistake_in_a_clip_file_is_told_with_its_line()
    {
        var file = new ContentFile("Clips/test", "Clips/test.txt", () => "clip nod len 1\n0 haed 10 0 0"u8.ToArray());
        new ClipReader().Read(file);
        // Reading reports the bad word as an error instead of throwing, and counts lines from 1,
        // header included.
        ExpectError("Clips/test.txt, line 2: expected a channel, found \"haed\"");
    }
}
