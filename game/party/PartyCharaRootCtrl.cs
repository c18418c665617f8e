/*
 * Passes a party's members to its places by index and sends button clicks on with the place that
 * was clicked. Make sets up members and buttons, while MakeUpdate changes the members and keeps
 * index and buttons. The callbacks are read at the click, so SetCallbacks also takes effect after
 * Make.
 */
namespace Tomoshibi;

/// <summary>The three places of a party: the leader's comes first.</summary>
public sealed class PartyCharaRootCtrl : Component
{
    [Wired] PartyCharaOneCtrl[] m_PartyCharaOneCtrl = null!;
    PartyVO? m_PartyVO;
    Action<PartyCharaOneCtrl>? m_OnPartyCharaOneButtonCallback, m_OnPartyCharaOneSkillButtonCallback;

    public bool IsLoadedMiniCharacters => Array.TrueForAll(m_PartyCharaOneCtrl, static place => place.IsLoaded);

    public void SetCallbacks(Action<PartyCharaOneCtrl>? change, Action<PartyCharaOneCtrl>? skill) =>
        (m_OnPartyCharaOneButtonCallback, m_OnPartyCharaOneSkillButtonCallback) = (change, skill);

    public void Make(PartyVO party, QuestVO? quest)
    {
        m_PartyVO = party;
        for (var i = 0; i < m_PartyCharaOneCtrl.Length; i++)
        {
            // A local of the loop body, so each button's callback keeps its own place.
            var place = m_PartyCharaOneCtrl[i];
            place.Make(m_PartyVO, party.GetByInex(i), quest, i);
            place.SetCallbackChangeCharaButton(() => m_OnPartyCharaOneButtonCallback?.Invoke(place));
            place.SetCallbackChangeSkillButton(() => m_OnPartyCharaOneSkillButtonCallback?.Invoke(place));
        }
    }

    public void MakeUpdate(PartyVO party, QuestVO? quest)
    {
        for (var i = 0; i < m_PartyCharaOneCtrl.Length; i++)
            m_PartyCharaOneCtrl[i].MakeUpdate(party.GetByInex(i), quest, true);
    }

    public PartyCharaOneCtrl GetCharaOneCtrlByIndex(int index) => m_PartyCharaOneCtrl[index];

    /// <summary>Whether the picture has something where the pointer is.</summary>
    public static bool GetAreaInputEnable(PointerEvent pointer, Image image, Texture texture)
    {
        // No canvas above the image, or no local point, counts as a miss.
        if (image.GetInParents<Canvas>()?.ToLocal(image.Node, pointer.Position) is not { } point)
            return false;
        var area = image.Node.Rect;
        // With an area from -50, width 100, and a texture 200 wide, 0 gives column 100. At -50.1
        // Floor gives -1, which is refused, where a plain cast would give 0.
        var x = (int)MathF.Floor((point.X - area.X) / area.Width * texture.Width);
        var y = (int)MathF.Floor((point.Y - area.Y) / area.Height * texture.Height);
        return x >= 0 && y >= 0 && x < texture.Width && y < texture.Height && texture.AlphaAt(x, y) > 0f;
    }
}
