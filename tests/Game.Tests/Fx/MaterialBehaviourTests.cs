/*
 * Checks components that change what is drawn while the game runs: a curve on a material, a
 * morphing mesh, a rolling flash and a box built from its collider. Each test places one small
 * object from markup, lets time or frames pass and reads the values back.
 */
namespace Halvex.Tests;

public class MaterialBehaviourTests : WorldTest
{
    /// <summary>
    /// The curve climbs from 0 to 4 in one second. At 1.25 s a single pass holds 4, while a loop is
    /// 0.25 s into its second pass and reads about 1.
    /// </summary>
    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 1)]
    public void A_curve_drives_a_shared_value_and_gives_it_back(bool loops, float afterOneAndAQuarter)
    {
        var driver = Place($"""
            <object>
              <AnimationShader materialToAnimator="Materials/Unbuilt" Property="_AlturaNegro" isActive="true" isLoop="{loops}"
                               isActiveOnEnable="true" animationCurveFloat="0 0, 1 4"/>
            </object>
            """).Get<AnimationShader>();
        Seconds(1.25f);
        Assert.Equal(afterOneAndAQuarter, driver.materialToAnimator.GetFloat("_AlturaNegro"), 0.1);
        driver.Enabled = false;
        // The material is shared, so without this its other users would keep the driven value
        // instead of 0.05.
        Assert.Equal(0.05f, driver.materialToAnimator.GetFloat("_AlturaNegro"));
    }

    [Fact]
    public void A_creature_changes_shape_in_its_own_copy_of_the_mesh_and_begins_again()
    {
        var morph = Place("""
            <object><SkinnedMeshRenderer mesh="Meshes/Quad"/><MorphGeometry meshRenderer="#."/></object>
            """).Get<MorphGeometry>();
        var shared = morph.meshRenderer.Mesh;
        // The target is three times the quad of width 1, so halfway is 2 and the end is 3. The
        // shared mesh must stay 1 wide throughout.
        morph.mesh02 = new([.. shared.Vertices.Select(corner => corner with { Position = corner.Position * 3 })], shared.Indices);

        Seconds(4);
        Assert.Equal(2, morph.meshRenderer.Mesh.Bounds.Size.X, 0.05);
        Assert.Equal(1.5, morph.Transform.LocalScale.Y, 0.03);
        Assert.Equal(1, shared.Vertices.Max(corner => corner.Position.X) * 2);
        Seconds(8.5f);
        Assert.Equal((false, 3), (morph.isActivo, morph.meshRenderer.Mesh.Bounds.Size.X));
        Seconds(1);
        Assert.Equal(0.25, morph.meshRenderer.Material.GetFloat("_Morphing"), 0.05);
    }

    [Fact]
    public void A_flash_rolls_each_time_it_comes_into_view_and_not_while_it_stays_or_is_behind_the_camera()
    {
        Place("<object><Camera/></object>");
        var flash = Place("""<object at="0 0 -9" turn="0 20 200"><SpriteRenderer/><MuzzleFlashAnimateCS/></object>""").Transform;
        float RollAfterFrames()
        {
            Frames(3);
            return flash.LocalEulerAngles.Z;
        }

        // Behind the camera the 200 degrees of the markup stay, and they lie outside the 0 to 90
        // of a roll, so the two cannot be confused.
        Assert.Equal(200, RollAfterFrames(), 0.01);
        flash.Position = new(0, 0, 9);
        float first = RollAfterFrames();
        Assert.InRange(first, 0, 90);
        Assert.Equal(first, RollAfterFrames());

        flash.Object.IsOn = false;
        Frames();
        flash.Object.IsOn = true;
        Assert.NotEqual(first, RollAfterFrames());
        Assert.Equal(20, flash.LocalEulerAngles.Y, 0.01);
    }

    [Fact]
    public void A_box_drawn_from_its_collider_fills_it_and_faces_outwards()
    {
        var mesh = Place("""<object><BoxCollider center="1 2 3" size="2 4 6"/><DrawPolyFromBoxCollider/></object>""")
            .Get<MeshRenderer>().Mesh;
        Assert.Equal(new Bounds(new(1, 2, 3), new(2, 4, 6)), mesh.Bounds);
        // Corners are measured from the box's centre. An outward normal has a positive product
        // with any corner of its face, so a triangle wound the wrong way would give a negative
        // one.
        Assert.All(mesh.Indices.Select(i => mesh.Vertices[i].Position - mesh.Bounds.Center).Chunk(3), corners =>
            Assert.True(Vector3.Dot(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]), corners[0]) > 0));
    }
}
