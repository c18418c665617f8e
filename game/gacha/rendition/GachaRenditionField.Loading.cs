/*
 * Starts loading the parts of the field together and counts the answers still missing. Init sets
 * type, place and size, then hands every loader to Load, which copies the answered template under
 * a parent node and lets a callback keep the component that the rest of the class plays.
 * IsFieldLoadAlready means something only after Init has run, for the count is zero before it too.
 */
namespace Tomoshibi;

/// <summary>Everything comes at once, in any order. What can't be had is left out: the draw goes on without it.</summary>
public sealed partial class GachaRenditionField
{
    /// <summary>On long screens the doors take this share of their width.</summary>
    const float TOBIRA_SCALE_CONSTANT = 0.425f;

    readonly Vector3 m_DefaultScale = Vector3.One;
    int awaited;

    /// <summary>All parts have answered.</summary>
    public bool IsFieldLoadAlready() => awaited == 0;

    public void Init(RenditionFieldType fieldType, List<RarityType> rarityList, bool loadCeilingRendition)
    {
        // The type comes first, because DoorDefaultAnim picks its animation by it as soon as the
        // doors arrive.
        SetFieldType(fieldType);
        (Node.LocalPosition, Node.LocalScale) = (Vector3.Zero, m_DefaultScale);
        Load(ResourceUtil.LoadGachaRenditionDoorSpineObject, m_SpineObjectParent, door =>
        {
            // A window 1000 wide and 2000 high gives 0.425 * 1000 / 2000 = 0.2125 on each axis.
            if (SVO.IsIphoneX())
                door.LocalScale = new(TOBIRA_SCALE_CONSTANT * Window.Size.X / Window.Size.Y);
            m_DoorEffect = door.GetInChildren<Skeleton>(withInactive: true);
            DoorDefaultAnim();
        });
        Load(ResourceUtil.LoadGachaRenditionMahojinSpineObject, m_SpineObjectParent, circle =>
        {
            m_MahojinEffect = circle.GetInChildren<Skeleton>(withInactive: true);
            if (m_MahojinEffect != null)
                m_MahojinEffect.Completed += GoOnWithCircle;
            MahojinStopAnim();
        });
        Load(done => ResourceUtil.LoadGachaRenditionTreeParticle(fieldType, done), m_FieldEffectParent, static _ => { });
        // One whirl serves all its rarities.
        foreach (var rarity in rarityList.Select(static rarity => rarity is RarityType.SR or RarityType.UR ? rarity : RarityType.R).Distinct())
            Load(done => ResourceUtil.LoadGachaTornado(rarity, done), m_FieldEffectParent, whirl => Keep(rarity, whirl));
        Load(ResourceUtil.LoadGachaScatterCherryBlossom, m_FieldEffectParent, petals =>
        {
            m_SakuraEffect = petals.GetInChildren<ParticleSystem>(withInactive: true);
            StopSakuraEffect();
        });
        // Without this load m_GachaCeilingRenditionCtrl stays null, so whoever reads it has to
        // test it.
        if (loadCeilingRendition)
            Load(ResourceUtil.LoadGachaCeilingRenditionPrefab, m_SpineObjectParent, ceiling =>
            {
                m_GachaCeilingRenditionCtrl = ceiling.Get<GachaRenditionCeilingCtrl>();
                if (m_GachaCeilingRenditionCtrl != null)
                    m_GachaCeilingRenditionCtrl.Init(ceiling.GetInChildren<Skeleton>(withInactive: true));
                ceiling.Active = false;
            });
    }

    /// <summary>
    /// Init has folded the rarities already: N, R, SR, SR become R and SR, so two whirls arrive.
    /// They stay hidden until PlayTornadoEffect.
    /// </summary>
    void Keep(RarityType rarity, Node whirl)
    {
        var effect = whirl.Get<ParticleSystem>();
        whirl.Active = false;
        if (rarity == RarityType.UR)
            m_TornadoEffect_UR = effect;
        else if (rarity == RarityType.SR)
            m_TornadoEffect_SR = effect;
        else
            m_TornadoEffect_NR = effect;
    }

    void Load(Action<Action<Node?>> loader, Node parent, Action<Node> arrived)
    {
        // Counted before the loader runs, so an answer that comes at once can't take the count
        // below zero.
        awaited++;
        loader(template =>
        {
            if (this == null)
                return;
            // A null answer counts as well, or one missing part would hold up the draw for good.
            awaited--;
            if (template != null)
                arrived(Node.Copy(template, parent, keepPlace: false));
        });
    }
}
