namespace Tomoshibi.Tables;

/// <summary>A constant of the game's rules, kept as text.</summary>
public sealed class game_const_mast_VO
{
    [Key] public string id = "";
    public string param = "";
}
