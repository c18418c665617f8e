/*
 * Builds a list of buttons from asset file names and hands the chosen name to a callback. Init
 * strips the folder from each name and asks LabelOf for a display name from the character or item
 * table; a name without a label gets no button. A tap goes to Choose, which shows a shortened name
 * and passes the file on.
 */
namespace Tomoshibi;

/// <summary>All illustrations that the server names, people before clothes.</summary>
public sealed class DebugEmoteLoadCtrl : DebugEmotePanel
{
    const string Folder = "motion_image/", Evolved = "epsb", Illustration = "psb", Costume = "cos", Extension = ".bytes";
    const int CharaIdLength = 6, CostumeIdLength = 10;

    [Wired] public ButtonCtrl m_LoadButton = null!, m_CloseButton = null!;
    [Wired] ButtonCtrl m_CharaSelectButton = null!;
    [Wired] Text m_FileNameText = null!;
    List<string> m_CharaIds = [];
    Action<string>? m_CharaSelectCallback;

    public void Init(List<string> charaIds, Action<string> callback)
    {
        (m_CharaIds, m_CharaSelectCallback) = (charaIds, callback);
        // The costumes go into the caller's own list, which is also rewritten below, so a second
        // call with the same list would append them again.
        m_CharaIds.AddRange(SA.m_AssetBundleManager.GetAssetFileNameList("costume", Illustration, Extension));
        for (var i = 0; i < m_CharaIds.Count; i++)
        {
            var entry = m_CharaIds[i] = m_CharaIds[i].Replace(Folder, "", StringComparison.Ordinal);
            if (LabelOf(entry) is { Length: > 0 } label)
                Add(m_CharaSelectButton, entry, label, () => Choose(entry.Replace(Extension, "", StringComparison.Ordinal)));
        }
    }

    void Choose(string file)
    {
        m_FileNameText.Value = file.Replace(Illustration, "", StringComparison.Ordinal);
        m_CharaSelectCallback?.Invoke(file);
    }

    static string? LabelOf(string entry)
    {
        // "epsb" contains "psb", so the longer marker has to be tested first.
        if (entry.Contains(Evolved, StringComparison.Ordinal))
            return Person(entry) is { } person ? person.chara_name + "(進化)" : null;
        if (!entry.Contains(Illustration, StringComparison.Ordinal))
            return null;
        return entry.Contains(Costume, StringComparison.Ordinal)
            ? item_mast_Proxy.GetItemNameFromID(Beginning(entry, CostumeIdLength)) : Person(entry)?.chara_name;
    }

    static chara_mast_VO? Person(string entry) => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(Beginning(entry, CharaIdLength));
    /// <summary>
    /// An entry shorter than the wanted length is taken whole, where a fixed range would throw.
    /// </summary>
    static string Beginning(string entry, int length) => entry[..Math.Min(length, entry.Length)];
}
