namespace Halvex.Engine;

/// What the player's graphics level means on this machine.
sealed record GraphicsLevel
{
    static readonly GraphicsLevel Low = new() { ShadowSize = 1024, DetailScale = 1.25f, FinishesFarInVertices = true };
    static readonly GraphicsLevel Medium =
        Low with { ShadowSize = 1536, DetailScale = 1, HasMovingShadows = true, HasGlow = true, MirrorShare = 0.25f };

    static readonly GraphicsLevel[] OnProcessor = [Low with { ShadowSize = 1536 }, Medium, Medium with { SmoothsEdges = true }];

    static readonly GraphicsLevel MediumCard = Medium with
    {
        Samples = 2,
        ShadowSize = 2048,
        ShadowRadius = 30,
        DetailScale = 0.7f,
        FinishesFarInVertices = false,
        MirrorShare = 0.5f,
        IsFine = true,
    };

    static readonly GraphicsLevel[] OnCard =
        [Low, MediumCard, MediumCard with { Samples = 4, ShadowSize = 4096, ShadowRadius = 40, DetailScale = 0.4f }];

    public static GraphicsLevel Current => (Gpu.IsSoftware ? OnProcessor : OnCard)[Screen.Quality];

    /// A graphics card smooths edges best by sampling; a software renderer does it far cheaper afterwards.
    public int Samples { get; private init; }

    public bool SmoothsEdges { get; private init; }
    public int ShadowSize { get; private init; }
    public float ShadowRadius { get; private init; } = 22;
    public bool HasMovingShadows { get; private init; }

    /// Bloom, sun shafts, the lens flare and heat haze.
    public bool HasGlow { get; private init; }

    /// What distances count for when meshes are chosen.
    public float DetailScale { get; private init; }

    /// What lies outside the shadow map is lit and coloured in its vertices alone.
    public bool FinishesFarInVertices { get; private init; }

    /// The size of what polished ground mirrors, over that of the picture; 0 for no mirror, and puddles that show only the sky.
    public float MirrorShare { get; private init; }

    /// The softest shadows, lamps worked out for each pixel, and depth blur.
    public bool IsFine { get; private init; }
}
