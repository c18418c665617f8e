/*
 * Keeps owners and their colour functions in two lists that share an index, so both have to change
 * together. Add shows the given colour at once; the function is only asked when a Remove makes its
 * owner the last in the list.
 */
namespace Tomoshibi;

/// <summary>Several actors may wish the field another colour: the newest wins, and when he leaves, the next newest.</summary>
public sealed class BattleEventObjectStackColorCtrl
{
    readonly List<Func<Color>?> m_GetFunctions = [];
    readonly List<BattleCharacterBase> m_Owners = [];

    public Color Current { get; private set; } = Color.White;

    public void Init() => ResetForRetry();

    public void Add(BattleCharacterBase owner, Func<Color>? func, Color color)
    {
        Current = color;
        var place = m_Owners.IndexOf(owner);
        // An owner who is listed already keeps his place and only changes his function.
        if (place >= 0)
            m_GetFunctions[place] = func;
        else
        {
            m_Owners.Add(owner);
            m_GetFunctions.Add(func);
        }
    }

    public void Remove(BattleCharacterBase owner)
    {
        var place = m_Owners.IndexOf(owner);
        if (place >= 0)
        {
            m_Owners.RemoveAt(place);
            m_GetFunctions.RemoveAt(place);
        }
        // White when nobody is left or the newest has no function.
        Current = m_GetFunctions is [.., var newest] ? newest?.Invoke() ?? Color.White : Color.White;
    }

    public void ResetForRetry()
    {
        Current = Color.White;
        m_Owners.Clear();
        m_GetFunctions.Clear();
    }
}
