using static Tomoshibi.CharacterInfo_Common;

namespace Tomoshibi;

/// <summary>
/// The base of everybody who works on a person's page. Each of them acts on its own stretch of modes; the scene's controller hands out what they share,
/// asks them once a frame, in the order of the scene, and then does its own part.
/// </summary>
public abstract class SQ_CharacterInfo_Base : Component
{
    internal HeaderCtrl m_HeaderCtrl = null!;
    internal EmoteCtrl m_EmoteCtrl = null!;
    internal EmoteVoiceSynchronicity m_EmoteVoiceSynchronicity = null!;
    internal EmoteRenderImageCtrl m_EmoteRenderImageCtrl = null!;
    internal CharacterInfoDialogParent m_characterInfoDialogParent = null!;
    internal CharacterInfoBoardCtrl m_CharacterInfoBoardCtrl = null!;
    internal CharacterInfoUnderLeftObjects m_CharacterInfoUnderLeftObjects = null!;
    internal CharacterInfoBGCtrl m_CharacterInfoBGCtrl = null!;
    internal CharacterInfoLayerCtrl m_CharacterInfoLayerCtrl = null!;
    internal EmoteVoiceParameter m_EmoteVoiceParameter = null!;
    internal CharacterInfo_Common m_CharacterInfo_Common = null!;
    internal CharacterViewMessageCtrl m_CharacterViewMessageCtrl = null!;

    public void Setup_CharacterInfo_Common(CharacterInfo_Common common) => m_CharacterInfo_Common = common;

    public virtual void Initialize(HeaderCtrl header, CharacterInfoBGCtrl background, CharacterInfoLayerCtrl layers, CharacterInfoDialogParent dialogs,
        CharacterViewMessageCtrl balloon, CharacterInfoBoardCtrl board, CharacterInfoUnderLeftObjects lowerLeft)
    {
        (m_HeaderCtrl, m_CharacterInfoBGCtrl, m_CharacterInfoLayerCtrl) = (header, background, layers);
        (m_characterInfoDialogParent, m_CharacterViewMessageCtrl) = (dialogs, balloon);
        (m_CharacterInfoBoardCtrl, m_CharacterInfoUnderLeftObjects) = (board, lowerLeft);
    }

    /// <summary>Again whenever the illustration is another one.</summary>
    public virtual void Setup_CommonUi(EmoteCtrl emote, EmoteRenderImageCtrl view, EmoteVoiceSynchronicity voice, EmoteVoiceParameter parameter) =>
        (m_EmoteCtrl, m_EmoteRenderImageCtrl, m_EmoteVoiceSynchronicity, m_EmoteVoiceParameter) = (emote, view, voice, parameter);

    /// <summary>The scene goes.</summary>
    public virtual void AllDestroyGameObjectAndCtrl()
    {
    }

    public virtual bool IsNullCheckController() => true;

    public virtual void OnUpdate(MODE mode)
    {
    }

    /// <summary>Everything is there; the first page is about to be filled.</summary>
    public virtual void CharacterInfoLoadInit()
    {
    }

    /// <summary>A gift has been accepted.</summary>
    public virtual void CharacterGiftGiftingApiLoop()
    {
    }

    public virtual void CharacterGiftRenditionOpenInit()
    {
    }

    /// <summary>The page of gifts has closed.</summary>
    public virtual void CharacterGiftCloseLoop()
    {
    }

    /// <summary>The list of stories opens; who answers false holds back those behind it.</summary>
    public virtual bool CharacterStoryListOpenInit() => true;

    /// <summary>Whether "back" counts for nothing.</summary>
    public virtual bool AndroidBackKeyLock() => false;

    /// <summary>Each dress may have a song of its own.</summary>
    public virtual void PlaySpecialBGM(string costume_id)
    {
        var song = chara_bgm_mast_Proxy.GetCostumeBgmMast(costume_id)?.bgm_name ?? OutGameConst.infoBgmKey;
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(song))
            SA.m_SoundManagerCtrl.PlayBGM(song);
    }
}
