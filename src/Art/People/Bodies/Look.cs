namespace Halvex.Art;

/// Everything that makes one person look unlike another. Equal looks share their meshes.
public sealed record Look
{
    public bool Woman;

    /// Not a person at all: of the rest only the colours count.
    public bool Brute;

    /// 1 is an ordinary build, 1.2 a heavy one.
    public float Width = 1;

    /// Metres by which the belly stands out.
    public float Belly;

    /// The jaw's breadth and the nose's size; 1 is ordinary.
    public float Jaw = 1;
    public float Nose = 1;

    /// From -1, worried brows and a sour mouth, to 1.
    public float Frown = 0.4f;
    public float Smile = 1;

    public HairStyle HairStyle;
    public Whiskers Whiskers;
    public Hat Hat;
    public Sleeve LeftSleeve = Sleeve.Long;
    public Sleeve RightSleeve = Sleeve.Long;
    public Top Top;
    public Footwear Footwear;
    public Kit Kit;

    public Color Skin = Color.Hex("B67C5A");
    public Color Hair = Color.Hex("3A2A1E");
    public Color Eyes = Color.Hex("2F2620");
    public Color Shirt = Color.Hex("6F7F86");
    public Color Trousers = Color.Hex("7A6E55");
    public Color Gear = Color.Hex("4B5540");
    public Color Coat = Color.Hex("8C7656");
    public Color Headwear = Color.Hex("5E5E52");
    public Color Leather = Color.Hex("56463A");
    public Color Metal = Color.Hex("6A6E72");
    public Color Accent = Color.Hex("F08A2E");
    public Color Visor = Color.Hex("B01E14");

    /// How much the visor shines by itself.
    public float VisorGlow = 0.1f;

    public bool HatCanFall => Hat is not (Hat.None or Hat.Headscarf or Hat.Hood);
}

public enum HairStyle { Shaved, Short, Spiky, Ponytail, Bun, Braids }

public enum Whiskers { None, Stubble, Beard, Moustache, Handlebar }

public enum Hat { None, Helmet, HardHat, Headscarf, Hood, FlapCap, OfficerCap, Straw, Cap, WeldingMask }

public enum Sleeve { Bare, Short, Rolled, Long }

/// What is worn over the shirt.
public enum Top { None, Carrier, LightVest, Plates, Jacket, LongCoat, Poncho, LeafCloak }

public enum Footwear { Boots, Slippers, Bare }

[Flags]
public enum Kit
{
    None = 0,
    Gloves = 1 << 0,
    Belt = 1 << 1,
    Pouches = 1 << 2,
    KneePads = 1 << 3,
    Scarf = 1 << 4,
    Mask = 1 << 5,
    Visor = 1 << 6,
    Goggles = 1 << 7,
    Bedroll = 1 << 8,
    DronePack = 1 << 9,
    Crate = 1 << 10,
    Shells = 1 << 11,
    Apron = 1 << 12,
    Grenades = 1 << 13,
    Watches = 1 << 14,
    Epaulettes = 1 << 15,
    CoatTails = 1 << 16,
    Camouflage = 1 << 17,
    Dots = 1 << 18,
    Freckles = 1 << 19,
    Earring = 1 << 20,
    Nightcap = 1 << 21,
    Armbands = 1 << 22,
    Headset = 1 << 23,
    ShoulderPads = 1 << 24,
    Mirrors = 1 << 26,
    Regalia = 1 << 27,
    Ribbon = 1 << 29,
    Motley = 1 << 30,
}
