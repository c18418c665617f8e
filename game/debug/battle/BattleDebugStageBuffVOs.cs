using System.Text;
using Tomoshibi.BattleDefine;

namespace Tomoshibi;

/// <summary>Which buffs a stage has in a test.</summary>
public sealed class BattleDebugStageBuffVOs
{
    public List<BattleDebugStageBuffVO> elements = [];

    /// <summary>Takes up the buffs that are new since the last time, and names them.</summary>
    public string Reload()
    {
        var added = new StringBuilder();
        var previous = BUFF_ID.NON;
        foreach (var name in Enum.GetNames<BUFF_ID>())
        {
            var id = Enum.Parse<BUFF_ID>(name);
            if (id is BUFF_ID.NON or BUFF_ID.NUM)
                continue;
            if (!elements.Exists(row => row.buff_id == id))
            {
                elements.Add(new() { buff_id = id });
                added.Append(BattleDebugStageBuffVO.CreateLabel(id)).Append('\n');
            }
            var line = "BUFF_ID = " + BattleDebugStageBuffVO.CreateLabel(id, name);
            if (id == previous)
                Log.Warning(line);
            else
                Log.Info(line);
            previous = id;
        }
        elements.Sort(static (one, other) => one.buff_id.CompareTo(other.buff_id));
        return added.ToString();
    }
}