namespace Tomoshibi;

/// <summary>Somebody in the positioning tool's list, with what the table says.</summary>
public sealed record EmoteData
{
    /// <summary>Comes when somebody looks at it.</summary>
    public Illustration? Data { get; set; }
    public string Id { get; init; } = "";
    public List<int> Chara_pos { get; set; } = [0, 0];
    public float Chara_scale { get; set; } = 1f;
}
