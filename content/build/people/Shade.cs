namespace Tomoshibi.Content;

/// <summary>A shade as described in <c>content/characters</c>.</summary>
sealed class Shade
{
    public const string UsualBody = "#5B3B86";

    public string Id { get; set; } = "";
    public string Name { get; set; } = "";
    [OneOf("round", "eye", "horns", "umbrella", "coins", "crow", "lamp", "lord", "paper", "king", "vigil")] public string Kind { get; set; } = "round";
    /// <summary>What has caught on it: yarn on a round one, snow on an umbrella.</summary>
    [OneOf("yarn", "snow")] public string Wears { get; set; } = "";
    /// <summary>1 stands about as high as a toy person's head.</summary>
    public float Size { get; set; } = 1;
    /// <summary>How high above the ground it is at home, in points of its drawing.</summary>
    public float Flight => Kind == "crow" ? Motions.Flight : 0;
    public string Body { get; set; } = UsualBody;
    public string Rim { get; set; } = "#9A6BD6";
    public string Eyes { get; set; } = "#FF5E5A";
    /// <summary>How it looks once it fights on, by the word before the motions of that form: what each part shows then, nothing if the part is gone.</summary>
    public Dictionary<string, Dictionary<string, string>> Forms { get; set; } = [];
    /// <summary>How it looks on each kind of place that a group can hold, by the word behind the motions there.</summary>
    public Dictionary<string, Dictionary<string, string>> Places { get; set; } = [];
    /// <summary>How much higher it sits there, in units of the field.</summary>
    public float Rise { get; set; }
}
