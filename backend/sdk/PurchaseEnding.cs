namespace Tomoshibi.Backend;

/// <summary>How the next purchase ends.</summary>
public enum PurchaseEnding { Succeeds, Fails, IsCancelled, StopsHalfway }
