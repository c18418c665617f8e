/*
 * Names four groups of banners; All is the default, being 0.
 */
namespace Tomoshibi;

public enum ExchangerBannerType { All, Standard, Event, StandardEquip }
