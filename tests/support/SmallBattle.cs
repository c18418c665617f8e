/*
 * Builds a battle controller with just a map, a sound manager and fixed constants, and makes it
 * the static SQ_BattleCtrl.Instance. Tests then add fighters, whose status and buffs are filled in
 * by hand through Add, and let them hit each other with Strike and a Blow. Private fields are
 * written by reflection in Set, so renaming one in the game breaks these helpers at run time.
 * Since the instance is static, only one such battle can stand at a time, and Dispose clears it.
 */
using System.Reflection;
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests;

/// <summary>A fight without a scene: whoever the test puts into it stands on an endless field. Constants are such that numbers stay readable.</summary>
sealed class SmallBattle : IDisposable
{
    public SQ_BattleCtrl Ctrl { get; }

    public SmallBattle()
    {
        Ctrl = new Node("battle").Add<SQ_BattleCtrl>();
        Ctrl.Enabled = false;
        SQ_BattleCtrl.Instance = Ctrl;
        var map = new Node("map").Add<BattleMap>();
        Set(Ctrl, "m_Map", map);
        Set(Ctrl, "m_SoundManager", new Node("sound").Add<BattleSoundManager>());
        Ctrl.GameTimeScaleCtrl.Init();
        // The rates below are mostly 1 so that they drop out of a product, and the random damage
        // range runs from 1 to 1, which leaves no spread.
        Ctrl.ModeChange(SQ_BattleCtrl.MODE.BATTLE_LOOP);
        (Ctrl.GameConstPowerRate, Ctrl.GameConstAtkRate, Ctrl.GameConstDamageRate, Ctrl.GameConstRevisionRate) = (1f, 1f, 1f, 0.01f);
        (Ctrl.GameConstPlayerDefRate, Ctrl.GameConstEnemyDefRate) = (1f, 1f);
        (Ctrl.GameConstRandDamageRateMin, Ctrl.GameConstRandDamageRateMax) = (1f, 1f);
        (Ctrl.GameConstCriticalRoolNum, Ctrl.GameConstCriticalDamageBaseRate, Ctrl.GameConstCriticalDamageStatusRate, Ctrl.GameConstCtrRate) =
            (1, 0.5f, 1f, 0.001f);
        (Ctrl.GameConstMinDamage, Ctrl.GameConstMaxLimitStartDamage, Ctrl.GameConstMaxDamage, Ctrl.GameConstHighAttack) = (1, 50000, 99999, 2);
    }

    public BattlePlayer AddPlayer(float x = 0f, float attack = 100f, float defence = 0f)
    {
        // The number counts on from those already in the list, so it must be taken before the new
        // player is added: the first gets the start number itself, the second one more.
        var player = Add<BattlePlayer>(Define.UNIT_ID_START_PLAYER + Ctrl.FieldPlayers.Count, x, attack, defence, REGION.PLAYER);
        Ctrl.FieldPlayers.Add(player);
        // Only the first player becomes the controller's own; later ones just join the field list.
        if (Ctrl.Player == null)
            Set(Ctrl, "m_Player", player);
        return player;
    }

    public BattleEnemy AddEnemy(float x = 1f, float attack = 100f, float defence = 0f, float superArmor = 0f)
    {
        // A Struck stands in for a plain BattleEnemy, so a hit changes its health without running
        // the enemy's own damage reaction.
        var enemy = Add<Struck>(Define.UNIT_ID_START_ENEMY + Ctrl.Enemies.Count, x, attack, defence, REGION.ENEMY, superArmor);
        Ctrl.Enemies.Add(enemy);
        return enemy;
    }

    /// <summary>The buttons and gauges of a fight. Nobody is bound to them.</summary>
    public BattleUI AddDisplay(Node canvas)
    {
        var display = Node.Copy(Resources.Load<Node>("Battle/BattleUI")!, canvas).Get<BattleUI>()!;
        display.IsEnabledInput(true);
        // This is a property, which Set would not find under that name, as it looks for fields
        // only.
        typeof(SQ_BattleCtrl).GetProperty(nameof(SQ_BattleCtrl.m_BattleUI))!.SetValue(Ctrl, display);
        return display;
    }

    /// <summary>Somebody of a kind that the test brings along, on the side of the shades.</summary>
    public T AddOther<T>(float x = 1f) where T : BattleCharacterBase, new()
    {
        // Unlike AddEnemy, this does not enter the character in Ctrl.Enemies, and each one gets
        // the same unit number.
        var other = Add<T>(Define.UNIT_ID_START_GIMMICK, x, 100f, 0f, REGION.ENEMY);
        other.CharacterType = BattleCharacterBase.CHARACTER_TYPE.ENEMY;
        return other;
    }

    /// <summary>A blow that covers everybody within three units, unless its shape says otherwise.</summary>
    public static BattleAttackData Blow(float power = 1f,
        ATTACK_CHARACTERISTIC characteristic = ATTACK_CHARACTERISTIC.NON, REGION region = REGION.ENEMY) => new()
        {
            Id = (int)CHARA_MODE.ATTACK1, EndTime = -1f, Power = power, m_Characteristic = characteristic,
            TargetRegion = region, MaxHitNum = (int)MAX_HIT_NUM.NO_LIMIT,
            Shape = new(ATTACK_SHAPE.CENTER_CIRCLE3D, 0f, 0.5f, 0f, 3f, 3f, 3f),
        };

    public static BattleAttackCollider Strike(BattleCharacterBase attacker, BattleAttackData blow)
    {
        // An attacker keeps one collider, so a second strike resets the first one instead of
        // adding another.
        var collider = attacker.AttackCollider != null ? attacker.AttackCollider : attacker.Node.Add<BattleAttackCollider>();
        Set(attacker, "m_AttackCollider", collider);
        collider.Reset(attacker, attacker, blow, null, 0, null);
        return collider;
    }

    /// <summary>A thing that follows the rows of an owner.</summary>
    public BattleGimmick AddThing(string owner, float x = 0f)
    {
        var node = new Node(owner);
        node.Add<BattleAttackCollider>();
        var thing = node.Add<BattleGimmick>();
        // The collider is put in place before Init is called on the thing.
        Set(thing, "m_AttackCollider", node.Get<BattleAttackCollider>()!);
        var (buffs, status) = (new BattleBuff(thing, null, null), new BattleStatus());
        status.Init(1000f, 0f, 100f, 0f, 0f, 0f, 0f, 0f, 0f, 0f, 0f, 1f, 100f, 0f, buffs, false);
        var arg = new CharacterBaseInitArg();
        // The owner name serves twice here, as the name and as the only entry of the list.
        arg.SetGimmick(BattleCharacterBase.CHARACTER_TYPE.GIMMICK, REGION.ENEMY_GIMMICK, Define.UNIT_ID_START_ENEMY, owner, 1, status,
            buffs, new BattleInputDummy(), null, null, SHADER_TYPE.NORMAL, [owner], null, 0.3f, 0.5f, 0f, 0f, 1f, 0f, 1f, 1f, null);
        thing.Init(arg);
        node.LocalPosition = new(x, 0f, 0f);
        return thing;
    }

    /// <summary>
    /// Leaves the battle mode while the instance is still set, then clears it so that the next test
    /// does not meet this controller.
    /// </summary>
    public void Dispose()
    {
        Ctrl.ModeChange(SQ_BattleCtrl.MODE.NONE);
        SQ_BattleCtrl.Instance = null;
    }

    /// <summary>Loses health, and nothing more happens.</summary>
    sealed class Struck : BattleEnemy
    {
        public override BattleDamageUtili.DamageResult? Damage(DamageArg arg)
        {
            // The damage comes from the game's own formula; only what follows it is cut down to a
            // subtraction.
            var result = BattleDamageUtili.Damage(arg.Attacker!, arg.AttackData, arg.Skill, this, arg.DamageRate);
            Hp -= result.m_Damage;
            return result;
        }
    }

    /// <summary>
    /// Does the part of a character's setup that these fights need, without calling the character's
    /// Init. Attack, defence and super armor go in as the third, fifth and ninth values of the
    /// status, and health starts at the same 1000 as its first. The unit number must fit a ushort,
    /// or the cast wraps it.
    /// </summary>
    static T Add<T>(int unitId, float x, float attack, float defence, REGION region, float superArmor = 0f) where T : BattleCharacterBase, new()
    {
        var actor = new Node($"{typeof(T).Name} {unitId}").Add<T>();
        actor.Node.LocalPosition = new(x, 0f, 0f);
        actor.UnitId = (ushort)unitId;
        actor.Region = region;
        (actor.DamageBodySize, actor.DamageBodyHeight) = (0.3f, 0.5f);
        var buffs = new BattleBuff(actor, null, null);
        var status = new BattleStatus();
        status.Init(1000f, 0f, attack, 0f, defence, 0f, 0f, 0f, superArmor, 0f, 0f, 1f, 100f, 0f, buffs, false);
        Set(actor, "m_Status", status);
        Set(actor, "m_Buff", buffs);
        actor.Hp = 1000f;
        return actor;
    }

    /// <summary>What a template would fill.</summary>
    public static void Set(object owner, string field, object value)
    {
        // Reflection does not return a base class's private fields for a derived type, so each
        // class is searched by itself, from the object's own upwards. For a Struck that means
        // Struck, then BattleEnemy, then its bases; the first match wins.
        for (var type = owner.GetType(); type is not null; type = type.BaseType)
            if (type.GetField(field, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly) is { } found)
            {
                found.SetValue(owner, value);
                return;
            }
        // A misspelt or renamed field ends the test here rather than leaving the value unset.
        throw new MissingFieldException(owner.GetType().Name, field);
    }
}
