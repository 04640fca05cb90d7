using Silk.NET.OpenGL;

namespace Halvex.Engine;

// A driver compiles a shader when it first draws with it. So that this stalls no fight, a scene's first picture draws a
// triangle without area in the manner of each of its renderers, also of those that are still switched off.
sealed partial class ScenePass
{
    static readonly Mesh Speck = new([new(Vector3.Zero, Vector3.Up, Color.White)], [0, 0, 0]);

    /// Drivers compile a shader anew for vertices that have a place in a picture.
    static readonly Mesh PictureSpeck = new([new(Vector3.Zero, Vector3.Up, Color.White) { Uv = Vector2.One }], [0, 0, 0]);

    GraphicsLevel? rehearsedFor;
    bool rehearsesCone;

    /// Only on the ground are the edges of the fixed lamps' pools seen by day. It holds for as long as the shaders do.
    bool lampsAreFaint;

    void RehearseIfDue()
    {
        if (rehearsedFor == GraphicsLevel.Current || Time.SinceSceneLoad <= 0) return;
        rehearsedFor = GraphicsLevel.Current;
        bool hasCone = Scene.FindAll<Lamp>(includeOff: true).Exists(static lamp => lamp is { Cone: > 0, IsFixed: false });
        foreach (var renderer in Scene.FindAll<MeshRenderer>(includeOff: true).DistinctBy(MannerOf))
        {
            Rehearse(renderer, default, hasCone);
            if (fixedLamps.IsLit) Rehearse(renderer, new(0, AreFixed: true), hasCone);
        }
    }

    void Rehearse(MeshRenderer renderer, Lamps lamps, bool hasCone)
    {
        var speck = renderer.Paint.Texture == null ? Speck : PictureSpeck;
        Rehearse(new(renderer, 0) { StandIn = speck }, lamps);
        Rehearse(new(renderer, float.MaxValue) { StandIn = speck }, lamps);
        rehearsesCone = hasCone;
        if (hasCone && renderer.Paint.IsOpaque) Rehearse(new(renderer, 0) { StandIn = speck }, lamps);
        rehearsesCone = false;
    }

    static object MannerOf(MeshRenderer renderer) =>
        (renderer.IsStatic, renderer is SkinnedMeshRenderer, renderer.StandsOut, renderer.Paint.Shading, renderer.Paint.Shader,
            renderer.Paint.TwoSided, renderer.Paint.Texture == null, renderer.Paint.Vectors.Count == 0, renderer.Paint.IsFading);

    void Rehearse(MeshDrawing drawing, Lamps lamps)
    {
        if (!drawing.Renderer.Paint.IsOpaque)
        {
            BeginBlending();
            DrawLateMesh(drawing, lamps);
            Gpu.Gl.Disable(EnableCap.Blend);
            Gpu.Gl.DepthMask(true);
            return;
        }
        DrawMesh(drawing, [Matrix4x4.Identity], lamps);
        if (drawing.Renderer.StandsOut) DrawOutline(drawing, Color.White);
        if (drawing is { Renderer: { IsStatic: false } and not SkinnedMeshRenderer, IsActor: false })
            DrawMesh(drawing, [Matrix4x4.Identity, Matrix4x4.Identity], lamps);
    }
}
