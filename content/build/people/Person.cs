namespace Tomoshibi.Content;

/// <summary>A person as described in <c>content/characters</c>. Colours are hex; shares run around 1.</summary>
sealed class Person
{
    public string Id { get; set; } = "";
    public string Costume { get; set; } = "";
    public string Name { get; set; } = "";
    /// <summary>What they say when they introduce themselves; / starts a new line.</summary>
    public string Line { get; set; } = "";
    public string Skin { get; set; } = "#FFE6D2";
    /// <summary>Colour of the irises.</summary>
    public string Eyes { get; set; } = "#E8843A";
    public FaceShape Face { get; set; } = new();
    public HairShape Hair { get; set; } = new();
    public BodyShape Body { get; set; } = new();
    public CoatShape Coat { get; set; } = new();
    public string Lantern { get; set; } = "staff";
    /// <summary>What the free hand does.</summary>
    [OneOf("hip", "down", "belly")] public string FreeHand { get; set; } = "belly";
    public List<string> Ornaments { get; set; } = [];
    /// <summary>Other clothes that the person may wear, except on a field.</summary>
    public List<Outfit> Outfits { get; set; } = [];

    public Person In(Outfit outfit)
    {
        var dressed = (Person)MemberwiseClone();
        (dressed.Costume, dressed.Coat, dressed.Ornaments, dressed.Outfits) = (outfit.Costume, outfit.Coat, outfit.Ornaments, []);
        return dressed;
    }
}

sealed class Outfit
{
    public string Costume { get; set; } = "";
    public CoatShape Coat { get; set; } = new();
    public List<string> Ornaments { get; set; } = [];
}

sealed class FaceShape
{
    public float Width { get; set; } = 1;
    /// <summary>0 is a narrow chin, 1 a square one.</summary>
    public float Jaw { get; set; }
    /// <summary>0 is young, 1 is old; all are grown-up.</summary>
    public float Age { get; set; }
    public float EyeSize { get; set; } = 1.15f;
    public float EyeOpen { get; set; } = 1;
    /// <summary>Degrees that the outer corners stand higher.</summary>
    public float EyeTilt { get; set; } = 4;
    public float Lashes { get; set; } = 1;
    /// <summary>Where the upper lid is highest: -1 near the nose, 1 near the temple.</summary>
    public float Lid { get; set; }
    /// <summary>How heavy the brows are.</summary>
    public float Brows { get; set; } = 0.8f;
    /// <summary>0 is a straight brow, 1 a round one.</summary>
    public float BrowArch { get; set; } = 1;
    /// <summary>Points that the inner ends stand higher: above 0 gentle, below 0 resolute.</summary>
    public float BrowLift { get; set; }
    public float Mouth { get; set; } = 1;
    /// <summary>How much closed lips smile at rest: 0 is earnest.</summary>
    public float Smile { get; set; } = 1;
    /// <summary>1 smiles with one corner only.</summary>
    public float Crook { get; set; }
    public bool Freckles { get; set; }
}

sealed class HairShape
{
    public string Color { get; set; } = "#C6D5FA";
    public string Front { get; set; } = "swept";
    public string Back { get; set; } = "long";
}

sealed class BodyShape
{
    /// <summary>Half the width of the shoulders in figure points.</summary>
    public float Shoulders { get; set; } = 138;
    public float Waist { get; set; } = 80;
    public float Neck { get; set; } = 27;
    /// <summary>Which leg carries the weight: 1 lets the hip go to the lantern's side, -1 to the other.</summary>
    public float Stance { get; set; } = 1;
}

/// <summary>Clothes: an outer coat with an opening over an inner robe or a shirt with trousers.</summary>
sealed class CoatShape
{
    public string Color { get; set; } = "#3C4E9A";
    public string Lining { get; set; } = "#232C60";
    public string Inner { get; set; } = "#F6EBD3";
    public string Trim { get; set; } = "#F2B441";
    public string Sash { get; set; } = "#E4572E";
    public string Boots { get; set; } = "#6B3A26";
    [OneOf("robe", "trousers")] public string Under { get; set; } = "robe";
    /// <summary>Crossed over a robe, the others over a shirt.</summary>
    [OneOf("crossed", "lapel", "plain")] public string Collar { get; set; } = "crossed";
    [OneOf("sash", "belt", "rope")] public string Belt { get; set; } = "sash";
    [OneOf("fitted", "wide")] public string Sleeves { get; set; } = "wide";
    /// <summary>Where the coat ends; the feet stand at 1850.</summary>
    public float Hem { get; set; } = 1660;
    public float Flare { get; set; } = 230;
    /// <summary>Half the opening at the neck's foot, at the belt and at the hem.</summary>
    public float[] Opening { get; set; } = [34, 22, 74];
    public float TrimWidth { get; set; } = 13;
    [OneOf("none", "band", "waves", "points")] public string HemStyle { get; set; } = "band";
    /// <summary>What is woven into the cloth: "flames", "flowers", "leaves", "moons", "combs", "gusts" or "none".</summary>
    public string Motif { get; set; } = "none";
}
