/*
 * Lists one character's voice lines in a debug panel and plays a line when its row is clicked.
 * OpenRq lowers the music and runs Init, which does its work until it has succeeded once.
 * OnSelectCharaButton only notes an id; OnLoadVoiceDataButton then fetches that character's rows
 * into m_VoiceMasts, resizes the scroll list and requests the voice data. The list reaches its
 * rows through OnPostSetupItems and OnUpdateItem, and OnDisable puts the music back.
 */
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

/// <summary>Everybody's lines, to be heard one by one. The music is low meanwhile.</summary>
public sealed class CharaVoiceDebugCtrl : DebugPanel, IInfiniteScrollSetup
{
    const float MusicBehind = 0.1f;
    const int FirstLength = 10;
    static readonly Vector2 size = new(800f, 750f);

    [Wired] DebugCharaListCtrl m_DebugCharaListCtrl = null!;
    [Wired] InfiniteScroll m_CharaVoiceScrollList = null!;
    [Wired] ScrollView m_CharaVoiceScrollRect = null!;
    [Wired] Text m_LoadedCharaText = null!, m_LoadingText = null!;

    readonly BaseDebug m_BaseDebug = new();
    /// <summary>
    /// Choosing A and then B leaves m_PreCharaId at A and m_CharaId at B; an empty string means
    /// nobody yet.
    /// </summary>
    string m_CharaId = "", m_PreCharaId = "";
    List<chara_voice_mast_VO> m_VoiceMasts = [];
    bool m_Initialized, isMusicLow;
    float m_BGM_Vol = 1f;

    /// <summary>Whose lines are listed; somebody else may be chosen already.</summary>
    string Speaker => m_VoiceMasts is [var line, ..] ? line.chara_id : m_CharaId;

    protected override void Awake()
    {
        SA.m_CharaVoiceDebugCtrl = this;
        base.Awake();
    }

    public void Init()
    {
        if (m_Initialized)
            return;
        m_LoadingText.Value = "Select Chara.";
        // On this exit m_Initialized stays false, so the next OpenRq tries again.
        if (chara_mast_Proxy.Asset is null)
        {
            m_BaseDebug.LogError("chara_mast_VOsの読み込みに失敗しました。");
            return;
        }
        m_DebugCharaListCtrl.Init(OnSelectCharaButton, true);
        m_CharaVoiceScrollList.InitForLimited(this, m_CharaVoiceScrollRect, FirstLength);
        m_Initialized = true;
    }

    public override void OpenRq()
    {
        // Saves the volume only while the music is not lowered yet; a second OpenRq would
        // otherwise store 0.1 as the volume to restore.
        if (!isMusicLow)
            m_BGM_Vol = SA.m_SoundManagerCtrl.GetMainVolume(CATEGORY.BGM);
        isMusicLow = true;
        SA.m_SoundManagerCtrl.SetMainVolume(CATEGORY.BGM, MusicBehind);
        Node.SizeDelta = size;
        base.OpenRq();
        Init();
    }

    /// <summary>The drawer hides it without asking.</summary>
    protected override void OnDisable()
    {
        // Restores only a volume that OpenRq has saved, and skips it when the sound manager is
        // already gone.
        if (isMusicLow && SA.m_SoundManagerCtrl != null)
            SA.m_SoundManagerCtrl.SetMainVolume(CATEGORY.BGM, m_BGM_Vol);
        isMusicLow = false;
    }

    public void OnSelectCharaButton(string charaId)
    {
        (m_PreCharaId, m_CharaId) = (m_CharaId, charaId);
        m_LoadedCharaText.Value = charaId + "\nLoadでボイスリスト更新";
    }

    public void OnLoadVoiceDataButton()
    {
        if (m_CharaId.Length == 0)
        {
            m_LoadingText.Value = "キャラIDを選択してください";
            return;
        }
        if (m_PreCharaId.Length > 0)
            SA.m_SoundManagerCtrl.UnloadByCategoryAndName(CATEGORY.VOICE, m_PreCharaId);
        m_LoadingText.Value = "Loading...";
        m_VoiceMasts = chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_chara_id(m_CharaId);
        // Runs before the count is checked, so an empty result also clears the rows of the
        // previous speaker.
        UpdateVoiceList();
        if (m_VoiceMasts.Count == 0)
            m_LoadingText.Value = "ボイスが存在しません : " + m_CharaId;
        else
            SA.m_SoundManagerCtrl.LoadOutgameVoice(m_CharaId, m_CharaId, OnCompleteLoadVoice);
    }

    public void OnCompleteLoadVoice() => m_LoadingText.Value = "ロード済み : " + Speaker;

    public void OnPlayVoiceButton(string voiceId)
    {
        if (SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
            SA.m_SoundManagerCtrl.StopAllVoice();
        // The visible rows belong to the last load, so m_CharaId could pair a voice id with a
        // character chosen since.
        SA.m_SoundManagerCtrl.PlayVoice(Speaker, voiceId, 1f, 1f);
    }

    public void UpdateVoiceList() => m_CharaVoiceScrollList.UpdateList(this, m_CharaVoiceScrollList.Node, m_VoiceMasts.Count, true);

    public void OnPostSetupItems() => m_CharaVoiceScrollList.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        obj.Active = itemIndex >= 0 && itemIndex < m_VoiceMasts.Count;
        if (!obj.Active)
            return;
        // The click handler captures this local id, so it does not depend on the list or the index
        // at the time of the click.
        var voice = m_VoiceMasts[itemIndex].voice_id;
        obj.Name = obj.GetInChildren<Text>()!.Value = voice;
        obj.Get<ButtonCtrl>()!.SetOnPointerClickCallback(() => OnPlayVoiceButton(voice));
    }
}
