namespace Tomoshibi.Backend;

/// <summary>The players' file can't be read. The message tells whoever runs the servers what can be done.</summary>
public sealed class DamagedStoreException(string path) : IOException($"""
    旅の記録がいたんでいて、読めません: {path}
    {(Copies.Newest(path) is { } copy ? $"""
        いちばん新しい控えがあります: {copy}
        ゲームをとじたまま、{Path.GetFileName(path)} で始まるファイルをほかの場所へ移し、控えを {path} に写すと、その朝からのつづきになります。
        """ : $"控えは、まだありません。{Path.GetFileName(path)} で始まるファイルをほかの場所へ移すと、はじめからあそべます。")}
    """);
