namespace Tomoshibi;

/// <summary>The vocabulary of story scripts.</summary>
public static partial class ScriptCommandConst
{
    public const char TagStart = '[', CommentStart = ';', LabelStart = '*';
    /// <summary>A speaker of this name is the player.</summary>
    public const string LabelTackPlayer = "<PLAYER>";
    public const int ANSWER_DEFAULT = -1, ANSWER_NO = 0, ANSWER_YES = 1;

    public enum Talker { chara, player, monologue, _MAX }

    /// <summary>Who speaks from where; togaki is a stage direction.</summary>
    public enum WindowPosition { center, left, right, player, togaki, _MAX }

    public enum WindowType { skip = -1, normal, crowd, thunder, _MAX }

    public enum FontSize { normal, big, small, _MAX }
}
