/*
 * Writes a campaign's word on the mission or request button and adds a glow. SetCampaignNotice
 * first clears both titles, then walks the campaign list and hands each entry to the setter for
 * its type; other types change nothing. Both setters copy the glow template through
 * AttachCampaignButtonGlowEffect, which keeps the copies in one list. SetEffectActive and
 * OnDestroy work on that list.
 */
namespace Tomoshibi;

/// <summary>Marks the buttons on which a campaign runs, by a word and a glow.</summary>
public sealed class CampaignNoticeCtrl : Component
{
    [TextKey] static readonly string MyPageCampaignActPointText = "MYPAGE_CAMPAIGN_ACTPOINT_TEXT";
    [TextKey] static readonly string MyPageCampaignLovenessText = "MYPAGE_CAMPAIGN_LOVENESS_TEXT";
    static readonly Color TextGradationLeftColor = Color.FromBytes(222, 193, 117);
    static readonly Color TextGradationRightColor = Color.FromBytes(255, 239, 167);

    [Wired] Node m_CampaignNoticeGlowEffect = null!;
    [Wired] Sprite? m_LovenessCampaignRequestButtonSprite;
    [Wired] Node m_ActPointGlowEffectParent = null!;
    [Wired] Node m_LovenessGlowEffectParent = null!;

    /// <summary>
    /// Null until the first glow is made; its readers fall back on an empty list, so hiding and
    /// destroying also work when no campaign runs.
    /// </summary>
    List<Node>? m_GlowEffectInstanceList;

    public void SetCampaignNotice(ButtonCtrl missionButton, ButtonCtrl requestButton)
    {
        missionButton.SetTitle("");
        missionButton.SetTextColor(Color.White);
        missionButton.SetTextGradationColor(TextGradationLeftColor, TextGradationRightColor);
        requestButton.SetTitle("");

        var campaigns = SVO.mypageDataVo.campaignData;
        foreach (var campaign in campaigns)
            switch (campaign.GetCampaignType())
            {
                case CampaignType.ActPoint: SetActPointCampaignNotice(missionButton); break;
                case CampaignType.Loveness: SetLovenessCampaignNotice(requestButton, campaign.GetCampaignValue()); break;
            }
        // Campaigns without a Loveness one among them let the request picture go; an empty
        // campaign list keeps it.
        if (campaigns.Count > 0 && !campaigns.Exists(static campaign => campaign.GetCampaignType() == CampaignType.Loveness))
            m_LovenessCampaignRequestButtonSprite = null;
    }

    public void SetActPointCampaignNotice(ButtonCtrl missionButton)
    {
        missionButton.SetTitle(text_mast_Proxy.Get_string(MyPageCampaignActPointText));
        AttachCampaignButtonGlowEffect(m_ActPointGlowEffectParent);
    }

    public void SetLovenessCampaignNotice(ButtonCtrl requestButton, float lovenessRate)
    {
        requestButton.SetImageSprite(m_LovenessCampaignRequestButtonSprite);
        requestButton.SetTitle(text_mast_Proxy.Format(MyPageCampaignLovenessText, lovenessRate));
        if (requestButton.Title != null)
            requestButton.Title.Node.Active = true;
        AttachCampaignButtonGlowEffect(m_LovenessGlowEffectParent);
    }

    /// <summary>Behind everything else of its parent.</summary>
    public Node AttachCampaignButtonGlowEffect(Node setParent)
    {
        var glow = Node.Copy(m_CampaignNoticeGlowEffect, setParent);
        glow.MoveToBack();
        (m_GlowEffectInstanceList ??= []).Add(glow);
        // Switched on here, so the template itself may stay inactive.
        glow.Active = true;
        return glow;
    }

    public void SetEffectActive(bool isActive)
    {
        foreach (var glow in m_GlowEffectInstanceList ?? [])
            glow.Active = isActive;
    }

    protected override void OnDestroy()
    {
        // The copies hang under whatever parent they were given, which need not belong to this
        // node, so they are destroyed one by one.
        foreach (var glow in m_GlowEffectInstanceList ?? [])
            Destroy(glow);
        m_GlowEffectInstanceList = null;
        m_LovenessCampaignRequestButtonSprite = null;
    }
}
