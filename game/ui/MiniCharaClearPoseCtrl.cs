using System.Globalization;

namespace Tomoshibi;

/// <summary>Names the poses that a small figure takes when something is done. A figure may have several, numbered ones, which follow each other.</summary>
public static class MiniCharaClearPoseCtrl
{
    /// <summary><paramref name="index"/> begins with 0 and belongs to the caller between the calls.</summary>
    public static string GetClearPoseName(Skeleton anim, ref int index) => Next(anim, "clear", "clear1_{0}", ref index) ?? "ui_clear";

    /// <summary>Figures that changed their form have poses of their own.</summary>
    public static string GetClearPoseNameForResult(Skeleton anim, int form, ref int index)
    {
        var own = index;
        if (form > 0 && Next(anim, "02_clear", "02_clear1_{0}", ref own) is { } name)
        {
            index = own;
            return name;
        }
        return GetClearPoseName(anim, ref index);
    }

    public static string GetStandPoseNameForResult(Skeleton iSkeltonAnim, int form) => form > 0 && iSkeltonAnim.HasAnimation("02_stand") ? "02_stand" : "stand";

    /// <summary>After the last numbered pose the same comes again.</summary>
    static string? Next(Skeleton anim, string single, string numbered, ref int index)
    {
        for (index = Math.Max(1, index); index > 0; index--)
        {
            var name = string.Format(CultureInfo.InvariantCulture, numbered, index);
            if (anim.HasAnimation(name))
            {
                index++;
                return name;
            }
        }
        return anim.HasAnimation(single) ? single : null;
    }
}
