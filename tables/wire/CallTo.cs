namespace Tomoshibi.Tables;

/// <summary>Who carries out a call. What is kept also reaches members who join later.</summary>
public enum CallTo : byte
{
    Others,
    OthersKept,
    /// <summary>The caller at once, the others when it arrives.</summary>
    All,
    AllKept,
    /// <summary>Everybody when the relay passes it on, the caller too: all see one order.</summary>
    AllInOrder,
}
