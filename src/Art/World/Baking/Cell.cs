namespace Halvex.Art;

/// Everything of one kind that stands in one square of the level, merged: one mesh for near, one for far.
sealed record Cell(Cell.Kinds Kind, PackedMesh Near, PackedMesh Far)
{
    public enum Kinds : byte { Closed, Sheets, Litter, Backdrop }

    public static Cell Read(BinaryReader reader) => new((Kinds)reader.ReadByte(), PackedMesh.Read(reader), PackedMesh.Read(reader));

    public void Write(BinaryWriter writer)
    {
        writer.Write((byte)Kind);
        Near.Write(writer);
        Far.Write(writer);
    }
}
