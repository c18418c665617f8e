/*
 * Writes other names, readings and ruby texts straight into the rows of chara_mast_Proxy, so
 * whatever reads those rows sees them. Before the first change the old text is kept in a
 * dictionary for that field, by character id. OnClickRestoreCharaName writes the kept texts back
 * and empties the dictionaries.
 */
namespace Tomoshibi;

/// <summary>Other names for people, to see whether they fit everywhere. They last until they are given back.</summary>
public sealed class SetCharaNameDebugMenuCtrl : CharaDebugPanel
{
    const string CharaRubyNameFormat = "<r={0}>{1}</r>";

    [Wired] InputField m_CharaNameInputField = null!, m_PhoneticInputField = null!;

    /// <summary>
    /// Each holds the text from before the first change, not the changed one.
    /// </summary>
    readonly Dictionary<string, string> m_ChangedCharaNames = [], m_ChangedPhonetics = [], m_ChangedCharaRubyNames = [];

    protected override void Awake()
    {
        SA.m_SetCharaNameDebugMenuCtrl = this;
        base.Awake();
    }

    public void OnClickSetName()
    {
        if (!CheckValue(m_CharaNameInputField.Value))
            return;
        SetCharaName(m_CharaNameInputField.Value);
        // The ruby text joins the row's present reading with the new name, so a reading set
        // earlier through OnClickSetPhonetic goes into it.
        SetCharaRubyName(string.Format(CharaRubyNameFormat, Row?.chara_kana, m_CharaNameInputField.Value));
        CloseRq();
    }

    public void OnClickSetPhonetic()
    {
        if (!CheckValue(m_PhoneticInputField.Value))
            return;
        SetPhonetic(m_PhoneticInputField.Value);
        CloseRq();
    }

    public void SetCharaName(string charaName) =>
        Change(m_ChangedCharaNames, static row => row.chara_name, static (row, text) => row.chara_name = text, charaName);
    public void SetPhonetic(string phonetic) => Change(m_ChangedPhonetics, static row => row.chara_kana, static (row, text) => row.chara_kana = text, phonetic);
    public void SetCharaRubyName(string charaRubyName) =>
        Change(m_ChangedCharaRubyNames, static row => row.chara_rubi_name, static (row, text) => row.chara_rubi_name = text, charaRubyName);

    public void OnClickRestoreCharaName()
    {
        CloseRq();
        Restore(m_ChangedCharaNames, static (row, text) => row.chara_name = text);
        Restore(m_ChangedPhonetics, static (row, text) => row.chara_kana = text);
        Restore(m_ChangedCharaRubyNames, static (row, text) => row.chara_rubi_name = text);
        // Makes the list refresh in its next Update, so its cells show the restored names.
        m_CharaDebugListCtrl.Forget();
    }

    /// <summary>
    /// Without a chosen character the text is not looked at; Refuse opens the dialog and gives
    /// false, so it can stand as the result.
    /// </summary>
    public bool CheckValue(string targetText) =>
        m_chara_id.Length == 0 ? Refuse("キャラが選択されていません\n") : targetText.Length > 0 || Refuse("入力すべき内容が足りてません\n");

    /// <summary>
    /// Looked up anew at each use, so it follows m_chara_id when another character is chosen.
    /// </summary>
    chara_mast_VO? Row => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(m_chara_id);

    void Change(Dictionary<string, string> before, Func<chara_mast_VO, string> read, Action<chara_mast_VO, string> write, string text)
    {
        if (Row is not { } row)
            return;
        // TryAdd keeps the first entry: after A is changed to B and then to C, the dictionary
        // still holds A, and that is what comes back. The old text must be read before write
        // replaces it.
        before.TryAdd(m_chara_id, read(row));
        write(row, text);
    }

    static void Restore(Dictionary<string, string> before, Action<chara_mast_VO, string> write)
    {
        // An id that no longer has a row is passed over.
        foreach (var (id, text) in before)
            if (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id) is { } row)
                write(row, text);
        // Emptied, so that the next change remembers the text afresh.
        before.Clear();
    }
}
