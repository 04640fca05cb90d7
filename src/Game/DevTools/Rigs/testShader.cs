/*
 * Fills a box round the original with randomly turned copies, sways the camera sideways and shows
 * a smoothed frame time. Next puts one material on all the copies and records its name for the
 * label.
 */
namespace Halvex.Game;

/// Weighs materials against each other: a cloud of copies, the time of a frame, and a button for the next material.
public class testShader : Component
{
    const float Smoothing = 0.1f, Sway = 50;

    static readonly Vector3 Low = new(-500, -500, -700), High = new(500, 500, 300);

    public Renderer objToClone;
    public int numeroObjs = 1000;
    public Transform CameraTr;
    public List<Material> materials = [];
    public Label label;

    readonly List<Renderer> objs = [];
    Vector3 initialCamTr;
    float deltaTime;
    int materialID;
    string materialText = "";

    protected override void OnStarted()
    {
        // The original is hidden and serves only as a pattern, so each copy has to be switched on.
        objToClone.Object.IsOn = false;
        initialCamTr = CameraTr.Position;
        for (int i = 0; i < numeroObjs; i++)
        {
            var offset = Vector3.Lerp(Low, High, new Vector3(Random.Value, Random.Value, Random.Value));
            var copy = objToClone.Copy(objToClone.Transform.Position + offset, Quaternion.Euler(Random.InUnitSphere * 360));
            copy.Object.IsOn = true;
            objs.Add(copy);
        }
    }

    protected override void OnFrame()
    {
        // Moves a tenth of the way to the newest frame: from 16 ms, a single frame of 36 ms raises
        // the reading to 18.
        deltaTime += (Time.Delta - deltaTime) * Smoothing;
        CameraTr.Position = initialCamTr + Vector3.Right * (Sway * MathF.Sin(Time.Now));
        label.Text = $" {deltaTime * 1000:0.0} ms ({1 / deltaTime:0} fps) mat: {materialText}";
    }

    public void Next()
    {
        if (materials.Count == 0) return;
        var material = materials[materialID];
        objs.ForEach(copy => copy.SharedMaterial = material);
        materialText = material.Shader?.Name ?? material.Shading.ToString();
        // Holds the material for the next call, not the one on show; the first call applies index
        // 0.
        materialID = (materialID + 1) % materials.Count;
    }
}
