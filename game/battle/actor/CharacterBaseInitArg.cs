/*
 * Carries what an actor is made from, filled by one call and then read field by field. Set passes
 * on to SetGimmick with the normal shader and a game time scale of 1; SetGimmick works out
 * bodyEnable from the body size and passes on to SetAll; SetBullet goes to SetAll directly, with
 * fixed values for what its caller cannot give. SetAll is thus where these methods write the
 * fields. Being a struct, it is copied when assigned or passed by value, so a copy does not see
 * later changes.
 */
using static Tomoshibi.BattleCharacterBase;

namespace Tomoshibi;

/// <summary>What an actor is made from.</summary>
public struct CharacterBaseInitArg
{
    public CHARACTER_TYPE type;
    public REGION region;
    public ushort unitId;
    public string name;
    public int level;
    public BattleStatus status;
    /// <summary>
    /// Null when SetBullet fills the struct; the other ways pass on what they are given.
    /// </summary>
    public BattleBuff? buff;
    /// <summary>
    /// SetBullet puts a new BattleInputDummy here, so that whoever reads the input of a flying
    /// thing finds an object and not null.
    /// </summary>
    public IBattleInput input;
    public Node? animPrefab;
    public string? skin_name;
    /// <summary>
    /// Set fixes this to NORMAL; whoever needs another shader goes through SetGimmick, SetBullet or
    /// SetAll.
    /// </summary>
    public SHADER_TYPE shaderType;
    /// <summary>Whose rows it plays, the most specific first, which is also its own id.</summary>
    public string[] chara_ids;
    public string? voice_path;
    /// <summary>
    /// SetBullet writes 0 here and in damageBodyHeight.
    /// </summary>
    public float damageBodySize;
    public float damageBodyHeight;
    /// <summary>Others bump into it even if it has no size.</summary>
    public bool bodyEnable;
    /// <summary>
    /// Through Set and SetGimmick the size also decides bodyEnable: 0.5 sets it, 0 or less clears
    /// it. SetBullet and SetAll take the two apart.
    /// </summary>
    public float bodySize;
    /// <summary>
    /// SetBullet writes 0 here, but 1 for bodyAdhesion and damageMoveWeight.
    /// </summary>
    public float bodyWeight;
    public float bodyAdhesion;
    public float shadowSize;
    public float damageMoveWeight;
    public float gameTimeScale;
    public Action<BattleCharacterBase>? OnDeadEndEvent;

    /// <summary>
    /// Replaces the whole struct, so nothing from an earlier call stays. In the initializer the
    /// left name is the field and the right one the parameter. A new field that is left out there
    /// still compiles and takes its default, so add it here and in the methods that lead here.
    /// </summary>
    public void SetAll(CHARACTER_TYPE type, REGION region, ushort unitId, string name, int level, BattleStatus status, BattleBuff? buff,
        IBattleInput input, Node? animPrefab, string? skin_name, SHADER_TYPE shaderType, string[] chara_ids, string? voice_path, float damageBodySize,
        float damageBodyHeight, bool bodyEnable, float bodySize, float bodyWeight, float bodyAdhesion,
        float shadowSize, float damageMoveWeight, float gameTimeScale, Action<BattleCharacterBase>? onDeadEndEvent) =>
        this = new()
        {
            type = type, region = region, unitId = unitId, name = name, level = level, status = status,
            buff = buff, input = input, animPrefab = animPrefab, skin_name = skin_name,
            shaderType = shaderType, chara_ids = chara_ids, voice_path = voice_path,
            damageBodySize = damageBodySize, damageBodyHeight = damageBodyHeight, bodyEnable = bodyEnable,
            bodySize = bodySize, bodyWeight = bodyWeight, bodyAdhesion = bodyAdhesion,
            shadowSize = shadowSize, damageMoveWeight = damageMoveWeight, gameTimeScale = gameTimeScale,
            OnDeadEndEvent = onDeadEndEvent,
        };

    /// <summary>Somebody who fights.</summary>
    public void Set(CHARACTER_TYPE type, REGION region, ushort unitId, string name, int level, BattleStatus status, BattleBuff? buff, IBattleInput input,
        Node? animPrefab, string? skin_name, string[] chara_ids, string? voice_path, float damageBodySize, float damageBodyHeight, float bodySize,
        float bodyWeight, float bodyAdhesion, float shadowSize, float damageMoveWeight, Action<BattleCharacterBase>? onDeadEndEvent) =>
        SetGimmick(type, region, unitId, name, level, status, buff, input, animPrefab, skin_name, SHADER_TYPE.NORMAL, chara_ids, voice_path,
            damageBodySize, damageBodyHeight, bodySize, bodyWeight, bodyAdhesion, shadowSize, damageMoveWeight, 1f, onDeadEndEvent);

    /// <summary>A thing that stands about.</summary>
    public void SetGimmick(CHARACTER_TYPE type, REGION region, ushort unitId, string name, int level, BattleStatus status, BattleBuff? buff,
        IBattleInput input, Node? animPrefab, string? skin_name, SHADER_TYPE shaderType, string[] chara_ids, string? voice_path, float damageBodySize,
        float damageBodyHeight, float bodySize, float bodyWeight, float bodyAdhesion, float shadowSize,
        float damageMoveWeight, float gameTimeScale, Action<BattleCharacterBase>? onDeadEndEvent) =>
        SetAll(type, region, unitId, name, level, status, buff, input, animPrefab, skin_name, shaderType, chara_ids, voice_path, damageBodySize,
            damageBodyHeight, bodySize > 0f, bodySize, bodyWeight, bodyAdhesion, shadowSize, damageMoveWeight, gameTimeScale, onDeadEndEvent);

    /// <summary>Something that flies.</summary>
    public void SetBullet(CHARACTER_TYPE type, REGION region, ushort unitId, string name, int level, BattleStatus status, Node? animPrefab,
        SHADER_TYPE shaderType, string[] chara_ids, bool bodyEnable, float bodySize,
        float shadowSize, float gameTimeScale, Action<BattleCharacterBase>? onDeadEndEvent) =>
        SetAll(type, region, unitId, name, level, status, null, new BattleInputDummy(), animPrefab, null, shaderType,
            chara_ids, null, 0f, 0f, bodyEnable, bodySize, 0f, 1f, shadowSize, 1f, gameTimeScale, onDeadEndEvent);
}
