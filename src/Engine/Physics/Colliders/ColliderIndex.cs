/*
 * Finds the colliders whose boxes a sweep may meet, with one index for each of 32 layers.
 * Colliders lie densely in a list, and a collider's Slot is its place there and also fixes its
 * block and lane. Adding, removing and moving only mark slots as stale; Gather renews those boxes
 * before it tests a layer. The result is a list of candidates by box, not of hits.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Halvex.Engine;

/// The boxes of one layer's running colliders, eight to a block and tested eight at a time. For a few thousand of them
/// that beats a tree, and a move costs next to nothing: a box is renewed only when its layer is asked about.
sealed class ColliderIndex
{
    struct Block
    {
        /// <summary>
        /// Renew writes these as a row of plain floats, so their order matters: minima for x, y, z,
        /// then maxima.
        /// </summary>
        public Vector256<float> MinX, MinY, MinZ, MaxX, MaxY, MaxZ;
    }

    const int Lanes = 8;
    const float Margin = 0.001f;

    static readonly ColliderIndex[] Layers = [.. Enumerable.Range(0, 32).Select(_ => new ColliderIndex())];
    static int usedLayers;

    readonly List<Collider> colliders = [];
    readonly List<Block> blocks = [];
    readonly List<int> staleSlots = [];
    /// <summary>
    /// Keeps a slot from entering staleSlots twice, however often its collider moves between two
    /// queries.
    /// </summary>
    readonly List<bool> isStale = [];

    public static ColliderIndex Of(int layer)
    {
        // The shift uses only the low five bits of the layer, which matches the mask in the next
        // line.
        usedLayers |= 1 << layer;
        return Layers[layer & 31];
    }

    /// The colliders whose boxes the sweep crosses.
    public static void Gather(in Sweep sweep, int mask, List<Collider> into)
    {
        into.Clear();
        // Each round clears the lowest set bit, so only layers that are both asked for and in use
        // are visited.
        for (int left = mask & usedLayers; left != 0; left &= left - 1)
            Layers[BitOperations.TrailingZeroCount(left)].Gather(sweep, into);
    }

    public void Add(Collider collider)
    {
        collider.Slot = colliders.Count;
        colliders.Add(collider);
        // Flags and blocks never shrink on removal, so a slot that was used before finds its own
        // still there.
        if (isStale.Count < colliders.Count) isStale.Add(false);
        if (blocks.Count * Lanes < colliders.Count) blocks.Add(default);
        MarkStale(collider.Slot);
    }

    public void Remove(Collider collider)
    {
        // The last collider fills the gap, which keeps the list dense without shifting the rest.
        // The collider must be in this index, because its Slot decides what is overwritten.
        var last = colliders[collider.Slot] = colliders[^1];
        last.Slot = collider.Slot;
        colliders.RemoveAt(colliders.Count - 1);
        // If the last collider itself was removed, this slot now lies past the end and Renew skips
        // it.
        MarkStale(last.Slot);
    }

    public void MarkStale(int slot)
    {
        if (!isStale[slot]) staleSlots.Add(slot);
        isStale[slot] = true;
    }

    void Gather(in Sweep sweep, List<Collider> into)
    {
        Renew();
        var margin = new Vector3(sweep.Radius + Margin);
        // Shifting the origin by the margin equals growing the box: with origin 0, radius 1 and a
        // face at 5, the near side is met at 3.999.
        Vector3 fromMin = sweep.Origin + margin, fromMax = sweep.Origin - margin;
        var inverse = sweep.Inverse;
        var length = Vector256.Create(sweep.Length);
        var all = CollectionsMarshal.AsSpan(blocks);

        for (int first = 0; first < colliders.Count; first += Lanes)
        {
            ref var block = ref all[first / Lanes];
            // Each lane starts with the whole way and is narrowed axis by axis; a box is crossed
            // if something remains.
            var (enter, leave) = (Vector256<float>.Zero, length);
            Clip(block.MinX, block.MaxX, fromMin.X, fromMax.X, inverse.X, ref enter, ref leave);
            Clip(block.MinY, block.MaxY, fromMin.Y, fromMax.Y, inverse.Y, ref enter, ref leave);
            Clip(block.MinZ, block.MaxZ, fromMin.Z, fromMax.Z, inverse.Z, ref enter, ref leave);

            uint crossed = Vector256.LessThanOrEqual(enter, leave).ExtractMostSignificantBits();
            for (; crossed != 0; crossed &= crossed - 1)
            {
                int slot = first + BitOperations.TrailingZeroCount(crossed);
                // The last block may have lanes beyond the count, holding zeros or the box of a
                // removed collider.
                if (slot < colliders.Count) into.Add(colliders[slot]);
            }
        }
    }

    /// Narrows the stretch of the way that lies inside the boxes to the part between two of their faces.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Clip(
        Vector256<float> min, Vector256<float> max, float fromMin, float fromMax, float inverse,
        ref Vector256<float> enter, ref Vector256<float> leave)
    {
        Vector256<float> low = (min - Vector256.Create(fromMin)) * inverse, high = (max - Vector256.Create(fromMax)) * inverse;
        // Going backwards along an axis meets the max face first, so the nearer of the two is the
        // entry.
        enter = Vector256.MaxNative(enter, Vector256.MinNative(low, high));
        leave = Vector256.MinNative(leave, Vector256.MaxNative(low, high));
    }

    void Renew()
    {
        foreach (int slot in staleSlots)
        {
            isStale[slot] = false;
            // The flag is already cleared, so a collider added here later can mark the slot again.
            if (slot >= colliders.Count) continue;
            var bounds = colliders[slot].Bounds;
            var (min, max) = (bounds.Min, bounds.Max);
            var (index, lane) = Math.DivRem(slot, Lanes);
            var values = MemoryMarshal.Cast<Block, float>(CollectionsMarshal.AsSpan(blocks).Slice(index, 1));
            // Slot 13 is lane 5 of block 1: its smallest y goes to float 13 and its largest to
            // float 37.
            for (int axis = 0; axis < 3; axis++)
                (values[axis * Lanes + lane], values[(axis + 3) * Lanes + lane]) = (min[axis], max[axis]);
        }
        staleSlots.Clear();
    }
}
