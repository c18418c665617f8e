/*
 * Fetches an event's background pictures and swaps between the normal one and the one for its
 * lords. Init resets the state, LoadBGImage starts a routine that fetches what the event type
 * needs, and IsReady turns true once it has run through. After that SetActiveBG puts one of the
 * two kept sprites on the image. A picture that fails is replaced by a built-in one and its error
 * goes into ErrorUrlList.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>The picture behind an event's chapters, and the one behind its lords.</summary>
public sealed class QuestEventBGCtrl : BaseUI
{
    const float IPHONEX_BOSS_SCREEN_BOTTOM = -42f;
    const float IPADPRO_BG_IMAGE_POSY_OFFSET = -12f;

    [Wired] Image m_BGImage = null!, m_BossScreenImage = null!;
    /// <summary>For pictures that can't be had.</summary>
    [Wired] Sprite m_NonSpriteNormalBG = null!, m_NonSpriteBossBG = null!;
    [Wired] Node m_BossScreenRectTransfrom = null!;
    bool m_IsLoadedBG;
    Sprite? m_NormalBGSprite, m_BossBGSprite;
    string m_EventId = "";

    /// <summary>Pictures that could not be had; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList { get; } = [];

    public void Init()
    {
        m_BossScreenImage.Enabled = false;
        m_IsLoadedBG = false;
        ErrorUrlList.Clear();
        if (!SVO.IsIphoneX())
            return;
        if (SVO.GetScreenAspect() == SVO.ScreenAspect.Ratio4To3)
            m_BGImage.Node.LocalPosition += new Vector3(0f, IPADPRO_BG_IMAGE_POSY_OFFSET, 0f);
        m_BossScreenRectTransfrom.OffsetMin = m_BossScreenRectTransfrom.OffsetMin with { Y = IPHONEX_BOSS_SCREEN_BOTTOM };
    }

    /// <summary>The two times are the server's; the pictures are fetched in any case.</summary>
    public void LoadBGImage(string eventType, string eventId, string url, string bossUrl, long updateTime, long lastUpdateTime)
    {
        // Until the routine ends, IsReady is false again and SetActiveBG leaves the picture alone.
        m_IsLoadedBG = false;
        ErrorUrlList.Clear();
        // Stored before the routine starts, because the download asks for the banner by this id.
        m_EventId = eventId;
        StartRoutine(Load(eventType, url, bossUrl));
    }

    IEnumerator Load(string eventType, string url, string bossUrl)
    {
        SA.m_APILoadingCtrl.OpenRq();
        // A level-up event skips the normal picture and fetches only the lords' one, which then
        // serves for both. A scenario event fetches both, other types only the normal one.
        if (eventType != OutGameConst.EVENT_TYPE_LEVELUP_EVENT)
            yield return CoSetEventImageForWeb(url, "Server_Asset/Event/Bg", sprite => m_NormalBGSprite = sprite ?? m_NonSpriteNormalBG);
        if (eventType is OutGameConst.EVENT_TYPE_SCENARIO_EVENT or OutGameConst.EVENT_TYPE_LEVELUP_EVENT)
            yield return CoSetEventImageForWeb(bossUrl, "Server_Asset/Event/Boss", sprite => m_BossBGSprite = sprite ?? m_NonSpriteBossBG);
        // Must follow the lords' download, since it copies that result, including the built-in
        // replacement if the download gave no sprite.
        if (eventType == OutGameConst.EVENT_TYPE_LEVELUP_EVENT)
            m_NormalBGSprite = m_BossBGSprite;
        m_IsLoadedBG = true;
        SA.m_APILoadingCtrl.CloseRq();
    }

    IEnumerator CoSetEventImageForWeb(string url, string folder, Action<Sprite?> keep) =>
        SA.m_ServerResourceManager.DownloadBanner(m_EventId, SVO.m_GlimmetAssetBaseUrl + url, folder, (sprite, _, error) =>
        {
            // The sprite is handed on even when null, so the caller can put its replacement in;
            // the error is noted separately.
            keep(sprite);
            if (!string.IsNullOrEmpty(error))
                ErrorUrlList.Add(error);
        });

    public bool IsReady() => m_IsLoadedBG;

    public void SetActiveBG(bool isBoss)
    {
        // A call before loading has ended is dropped and not remembered, so ask again once IsReady
        // is true.
        if (!m_IsLoadedBG)
            return;
        m_BGImage.Sprite = isBoss ? m_BossBGSprite : m_NormalBGSprite;
        m_BossScreenImage.Enabled = isBoss;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        MemUtil.SafeReleaseSprite(m_BGImage);
        MemUtil.SafeReleaseSprite(m_BossScreenImage);
    }
}
