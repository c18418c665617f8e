using System.Reflection;
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests;

/// <summary>Whom somebody goes for who fights by herself.</summary>
public sealed class AutoTargetTests : Stage
{
    static readonly MethodInfo step = typeof(BattlePlayer).GetMethod("UpdateAuto", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>Helpers leave the last blow to the player. What holds them up would do so for ever.</summary>
    [Theory]
    [InlineData(200f, false, true)]
    [InlineData(50f, false, false)]
    [InlineData(50f, true, true)]
    public void Who_has_almost_fallen_is_struck_only_in_the_way(float health, bool isInTheWay, bool isWanted)
    {
        using var battle = new SmallBattle();
        battle.Ctrl.GameConstPlayerAutoNoTargetHpRate = 0.1f;
        var (helper, other) = (battle.AddPlayer(), battle.AddEnemy());
        (helper.CharacterType, helper.BodyCollider, other.Hp) = (BattleCharacterBase.CHARACTER_TYPE.NPC, new(helper, 0.3f, 1f, 1f), health);
        if (isInTheWay)
        {
            var wall = other.Node.Add<BattleWallCollision>();
            wall.InitGimmick(other);
            helper.BodyCollider.HitWalls.Add(wall);
        }
        step.Invoke(helper, null);
        Assert.Equal(isWanted, helper.AutoTarget == other);
    }
}
