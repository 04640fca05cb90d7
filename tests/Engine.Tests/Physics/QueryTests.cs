/*
 * Checks ray casts, sphere casts and overlap queries against colliders whose surfaces can be
 * worked out by hand. A test places objects from XML or builds them in code, then asks Physics at
 * once, without running a frame in between, so the queries must see a change as soon as it is
 * made. Queries that can return several results write them into a list that the caller hands in,
 * mostly the shared field hits, and the assertions rely on it holding the latest answer alone.
 */
namespace Halvex.Tests;

public class QueryTests : WorldTest
{
    /// <summary>
    /// Handed to the queries as their output list. xUnit makes a new instance of the class for each
    /// test, so no hits are carried from one test to another.
    /// </summary>
    readonly List<Hit> hits = [];

    /// <summary>
    /// The distances follow from the shape at z = 10. A box with sides of 2 begins at 10 - 1 = 9,
    /// and turned by 45 degrees it shows an edge at 10 - 1.4142 = 8.5858. A capsule is met on its
    /// side at 10 - 0.5, or on its cap at 10 - 4 / 2 = 8 once it lies along z, by turn or by axis.
    /// Triggers are hit like the rest.
    /// </summary>
    [Theory]
    [InlineData("""<BoxCollider size="2 2 2"/>""", "0 0 0", 9)]
    [InlineData("""<BoxCollider size="2 2 2" isTrigger="true"/>""", "0 45 0", 8.5858f)]
    [InlineData("""<SphereCollider radius="2" center="0 0 1"/>""", "0 0 0", 9)]
    [InlineData("""<CapsuleCollider radius="0.5" height="4"/>""", "0 0 0", 9.5f)]
    [InlineData("""<CapsuleCollider radius="0.5" height="4"/>""", "90 0 0", 8)]
    [InlineData("""<CapsuleCollider radius="0.5" height="4" axis="2"/>""", "0 0 0", 8)]
    public void Rays_and_spheres_stop_at_the_surface(string collider, string turn, float distance)
    {
        Place($"""<object at="0 0 10" turn="{turn}">{collider}</object>""");

        // The direction has length 5 on purpose: the distance must still come out in world units,
        // not in multiples of the direction.
        Assert.True(Physics.Raycast(Vector3.Zero, new(0, 0, 5), out var ray));
        Assert.Equal(distance, ray.Distance, 0.001f);
        // The turned box sets this limit, because a face at 45 degrees has a normal with z =
        // -0.7071.
        Assert.True(ray.Normal.Z < -0.7f);
        Assert.True(Physics.SphereCast(Vector3.Zero, 0.25f, Vector3.Forward, out var sphere));
        Assert.Equal(distance - 0.25f, sphere.Distance, 0.001f);
        Assert.Equal(distance, sphere.Point.Z, 0.001f);

        // The maximum distance ends 0.01 before the surface, so a query that ignores the limit
        // fails here.
        Assert.False(Physics.Raycast(Vector3.Zero, Vector3.Forward, out _, distance - 0.01f));
        Assert.False(Physics.Raycast(Vector3.Zero, Vector3.Back, out _));
        Assert.False(
            Physics.Raycast(new(0, 0, 10.1f), Vector3.Forward, out _), "a ray must not hit the collider that it starts in");
    }

    /// <summary>
    /// With a length of 0 the cast becomes an overlap test of radius 2. Near begins at x = 1.5 and
    /// counts. Corner comes no closer than (1.5, 1.5, 0), which is 2.12 away, so it must be left
    /// out although its bounding box meets that of the sphere.
    /// </summary>
    [Fact]
    public void A_sphere_cast_of_no_length_reports_what_it_overlaps_with_the_nearest_point()
    {
        Place("""<object name="Near" at="2 0 0"><BoxCollider isTrigger="true"/></object>""");
        Place("""<object name="Around"><SphereCollider/></object>""");
        Place("""<object name="Corner" at="2 2 0"><BoxCollider/></object>""");

        Physics.SphereCastAll(Vector3.Zero, 2, Vector3.Up, 0, Physics.AllLayers, hits);

        Assert.Equal(["Around", "Near"], hits.Select(hit => hit.Object.Name).Order());
        Assert.Equal(new Vector3(1.5f, 0, 0), hits.Single(hit => hit.Object.Name == "Near").Point);
    }

    [Fact]
    public void Of_two_in_the_same_place_the_older_is_met_first_even_if_it_was_off_meanwhile()
    {
        var older = Place("""<object name="Older" at="0 0 5"><BoxCollider/></object>""");
        Place("""<object name="Younger" at="0 0 5"><BoxCollider/></object>""");
        // The first round tests the order of creation, the second the same order after the older
        // object was switched off and on. A tie settled by the time of switching on would fail in
        // the second round.
        for (int time = 0; time < 2; time++)
        {
            Physics.Raycast(Vector3.Zero, Vector3.Forward, out var nearest);
            Physics.RaycastAll(Vector3.Zero, Vector3.Forward, 9, Physics.AllLayers, hits);
            // The single nearest hit is put before the full list, so both kinds of query have to
            // agree on who comes first.
            Assert.Equal(["Older", "Older", "Younger"], hits.Select(hit => hit.Object.Name).Prepend(nearest.Object.Name));

            older.IsOn = false;
            older.IsOn = true;
        }
    }

    [Fact]
    public void A_hit_tells_the_collider_and_its_body_apart()
    {
        Place("""
            <object name="Robot" at="0 0 5"><RigidBody isKinematic="true"/><object name="Leg"><BoxCollider/></object></object>
            """);

        Physics.Raycast(Vector3.Zero, Vector3.Forward, out var hit);

        Assert.Equal(("Leg", "Robot"), (hit.Object.Name, hit.BodyObject.Name));
    }

    [Fact]
    public void Every_change_is_seen_at_once()
    {
        var holder = Place("""<object><object name="Box" at="0 0 5"><BoxCollider/></object></object>""");
        var box = holder.GetInChildren<BoxCollider>()!;
        static bool IsHit(int mask = Physics.AllLayers) => Physics.Raycast(Vector3.Zero, Vector3.Forward, out _, 100, mask);

        Assert.True(IsHit());
        // Only the parent moves. The box now spans x from 2.5 to 3.5 and the ray along x = 0
        // misses it, until a width of 8 makes it span -1 to 7.
        holder.Transform.Position = new(3, 0, 0);
        Assert.False(IsHit());
        box.Size = new(8, 1, 1);
        Assert.True(IsHit());
        box.Object.Layer = 28;
        Assert.Equal((false, true), (IsHit(1), IsHit(1 << 28)));
        holder.IsOn = false;
        // Moved while it is off, so the new place must be taken up when it is switched on again,
        // which the bounds show below.
        holder.Transform.Position = Vector3.Zero;
        Assert.False(IsHit());
        holder.IsOn = true;
        Assert.Equal(0, box.Bounds.Center.X);
        box.Destroy();
        Assert.False(IsHit());
    }

    [Fact]
    public void The_ground_is_hit_at_its_height_everywhere_even_on_its_seams()
    {
        // A tilted plane makes the expected height exact at any point. Its normal has y = 1 /
        // sqrt(1 + 0.09 + 0.01) = 0.953, hence the limit of 0.9 below.
        static float Height(float x, float z) => 0.3f * x - 0.1f * z;
        Ground.Add(Height);

        // Steps of 0.5 are exact in floats, so the rays fall precisely on whole and half
        // coordinates and, with x used for z too, on the diagonal.
        for (float x = -10; x <= 10; x += 0.5f)
        {
            Assert.True(Physics.Raycast(new(x, 20, x), Vector3.Down, out var hit));
            Assert.Equal(Height(x, x), hit.Point.Y, 0.001f);
            Assert.True(hit.Normal.Y > 0.9f);
            Assert.True(Physics.SphereCast(new(x, 20, 1), 0.5f, Vector3.Down, out hit));
            // At the moment of touching, the centre of the sphere is one radius away from the
            // point that it touches.
            Assert.Equal(0.5f, Vector3.Distance(new(x, 20 - hit.Distance, 1), hit.Point), 0.001f);
            // Height above the slope is not distance to it: 0.5 above is 0.5 * 0.953 = 0.477 away
            // and overlaps, while 0.55 above is 0.524 away and does not.
            Assert.True(Physics.CheckSphere(new(x, Height(x, 0) + 0.5f, 0), 0.5f));
            Assert.False(Physics.CheckSphere(new(x, Height(x, 0) + 0.55f, 0), 0.5f));
        }
    }

    [Fact]
    public void Among_a_thousand_colliders_queries_miss_nothing_and_allocate_nothing()
    {
        var all = new List<Collider>();
        for (int i = 0; i < 1200; i++)
        {
            var holder = new SceneObject { Layer = i % 3 };
            holder.Transform.SetPose(Random.InUnitSphere * 25, Quaternion.Euler(Random.InUnitSphere * 180));
            all.Add(i % 2 == 0 ? holder.Add<BoxCollider>() : holder.Add<CapsuleCollider>());
        }
        // Takes out 200 of the 1200, so the queries also have to cope with gaps. The destroyed
        // ones then compare equal to null, which is how the next line drops them.
        for (int i = 0; i < all.Count; i += 6) all[i].Object.Destroy();
        all.RemoveAll(collider => collider == null);

        var found = new List<Collider>(all.Count);
        for (int i = 0; i < 50; i++)
        {
            var center = Random.InUnitSphere * 20;
            Physics.OverlapSphere(center, 4, Physics.AllLayers, found);
            // Counts by brute force over all living colliders, as a reference that depends on no
            // search structure.
            Assert.Equal(all.Count(collider => Vector3.Distance(collider.ClosestPoint(center), center) <= 4), found.Count);
        }

        // Moves all colliders before asking, so the measurement includes the work of keeping up
        // with moved objects.
        void Ask()
        {
            foreach (var collider in all) collider.Transform.Translate(Vector3.Up * 0.01f);
            Physics.SphereCastAll(new(0, 0, -30), 1, Vector3.Forward, 60, Physics.AllLayers, hits);
            Physics.Raycast(new(-30, 0, 0), Vector3.Right, out _);
        }
        // Room for one hit per collider keeps the growth of the list out of the measurement. The
        // first call of Ask is a warm-up that takes the one-time allocations, and only the second
        // is measured.
        hits.Capacity = all.Count;
        Ask();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Ask();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.NotEmpty(hits);
    }
}
