namespace Halvex.Art;

/// Everything that is drawn alike and stands in one square of the level, merged: one mesh for near, one for far.
sealed record Cell(Sight Sight, bool IsTwoSided, PackedMesh Near, PackedMesh Far)
{
    public static Cell Read(BinaryReader reader) =>
        new((Sight)reader.ReadByte(), reader.ReadBoolean(), PackedMesh.Read(reader), PackedMesh.Read(reader));

    public void Write(BinaryWriter writer)
    {
        writer.Write((byte)Sight);
        writer.Write(IsTwoSided);
        Near.Write(writer);
        Far.Write(writer);
    }
}
