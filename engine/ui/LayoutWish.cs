namespace Tomoshibi.Engine;

/// <summary>The room that an object asks for along one axis.</summary>
readonly record struct LayoutWish(float Min, float Preferred, float Flexible)
{
    /// <summary>What its picture, text or layout group needs, unless a <see cref="LayoutElement"/> says otherwise.</summary>
    internal static LayoutWish Of(Node node, bool vertical)
    {
        float min = 0f, preferred = 0f, flexible = 0f;
        if (node.Get<LayoutGroup>() is { } group)
            (min, preferred, flexible) = group.Wish(vertical);
        if (node.Get<Graphic>() is { } graphic)
            preferred = Math.Max(preferred, vertical ? graphic.PreferredSize.Y : graphic.PreferredSize.X);

        if (node.Get<LayoutElement>() is { } element)
        {
            var (ownMin, ownPreferred, ownFlexible) = vertical
                ? (element.MinHeight, element.PreferredHeight, element.FlexibleHeight)
                : (element.MinWidth, element.PreferredWidth, element.FlexibleWidth);
            min = ownMin >= 0f ? ownMin : min;
            preferred = ownPreferred >= 0f ? ownPreferred : preferred;
            flexible = ownFlexible >= 0f ? ownFlexible : flexible;
        }
        return new(min, Math.Max(min, preferred), flexible);
    }
}
