/*
 * Holds hidden bullets for one actor, listed by effect id. Init copies each template PoolNum times
 * under the actor's node, and Dress gives a copy its figure where the row asks for one. GetBullet
 * wakes a sleeping copy, which the caller then starts through one of the bullet's InitBy methods.
 * Nothing is handed back: a bullet is free as soon as its node is inactive.
 */
namespace Tomoshibi;

/// <summary>Bullets that an actor has ready, so that a shot makes nothing anew.</summary>
public sealed class BattleBulletPool
{
    readonly Dictionary<string, List<BattleBullet>> m_BulletPool = [];

    public void Init(BattleMasterData master, BattleCharacterBase parent)
    {
        m_BulletPool.Clear();
        // The borrowed figure is needed by Dress throughout the loop and is given back after it.
        var copied = parent.BattleCopyOtherCharaAnim is var copy && copy != null ? copy.AnimPrefab : null;
        foreach (var row in master.m_BattleEffect.GetAll())
        {
            // The first row for an id wins, and later rows with that id are skipped. Templates
            // with a PoolNum of 0 get no list.
            if (!row.IsBullet || row.EffectId is not { } id || m_BulletPool.ContainsKey(id)
                || SQ_BattleCtrl.Instance!.EffectManager.GetBulletPrefab(id) is not { PoolNum: > 0 } template)
                continue;
            var bullets = new List<BattleBullet>();
            for (var i = 0; i < template.PoolNum; i++)
            {
                var bullet = Node.Copy(template.Node, parent.Node, keepPlace: false).Get<BattleBullet>()!;
                // A row that asks for the copied figure falls back to the owner's own when there
                // is none.
                if (row.IsCopyParentAnim || row.IsCopyLeaderSkillCharaAnim || row.IsCopyParentAnimSign)
                    Dress(bullet, row, parent, row.IsCopyLeaderSkillCharaAnim ? copied : null);
                // Inactive is the mark of a free bullet that GetBullet looks for.
                bullet.Node.Active = false;
                bullets.Add(bullet);
            }
            m_BulletPool.Add(id, bullets);
        }
        if (copied != null)
            parent.BattleCopyOtherCharaAnim!.ReturnCharaAnim();
    }

    /// <summary>It shows its owner's figure, or that of somebody whose art he copies.</summary>
    static void Dress(BattleBullet bullet, BattleEffectData row, BattleCharacterBase parent, Node? copied)
    {
        if (copied != null)
        {
            bullet.PreInitAnim(copied, null);
            bullet.MotionAnimId = parent.BattleCopyOtherCharaAnim!.CopyCharaID;
        }
        else if (parent.Anim != null)
            bullet.PreInitAnim(parent.Anim.Node, null);
        if (parent is BattlePlayer { ImageParam: { m_BowParticle: { } particles } } && row.EffectParam != Define.BOW_BULLET_NO_PARTICLE)
            Node.Copy(particles, bullet.Node);
        if (row.IsCopyParentAnimSign && bullet.AnimEventObject is var billboard && billboard != null)
            (billboard.AutoUpdateFlag, billboard.AutoUpdateBillboardSign) = (BattleBillboard.AUTO_UPDATE.AUTO_UPDATE_ALL, true);
    }

    /// <summary>Null while all of them fly.</summary>
    public BattleBullet? GetBullet(string id)
    {
        // An unknown id gives null as well. Waking the bullet at once keeps the next call from
        // handing out the same one.
        if ((m_BulletPool.GetValueOrDefault(id)?.Find(static bullet => bullet != null && !bullet.Node.Active)).Alive() is not { } free)
            return null;
        free.Node.Active = true;
        return free;
    }
}
