using System.Collections.Concurrent;
using SkiaSharp;

namespace vrk.engine.art;

/// <summary>All icons by name, in lower case: the colours' sigils first, then what stands on controls and cards.</summary>
public static class Icons
{
    /// <summary>
    /// Bounds both the log and the memory for names already reported, in case unknown names keep
    /// coming in ever new spellings.
    /// </summary>
    private const int mostReports = 100;

    /// <summary>
    /// Kept out of the table, so Names does not list it and no name leads to it on purpose.
    /// </summary>
    private static readonly IconShape standIn = new(IconLayer.Lines("M4 4H20V20H4Z M4 4L20 20", 1.6f));

    /// <summary>
    /// Serves as a set; the values mean nothing. Unlike the table it tells upper from lower case,
    /// so "Foo" and "foo" are reported separately.
    /// </summary>
    private static readonly ConcurrentDictionary<string, bool> reported = new();

    /// <summary>
    /// Paths are drawn in a square of 24 by 24, y pointing down, and the layers of an icon are
    /// painted in the order given, later ones on top. In "coin" a dark disc of radius 11 comes
    /// first and one of radius 10 covers all but its rim. A shape inside another in the same Fill
    /// is a hole, as in "gear", so solid parts that overlap need layers of their own. A path that
    /// cannot be parsed throws here and takes all icons with it, and a name written twice silently
    /// keeps the last entry.
    /// </summary>
    private static readonly Dictionary<string, IconShape> all = withPips(new(StringComparer.OrdinalIgnoreCase)
    {
        ["fire"] = new(
            IconLayer.Fill(
                "M12.6 1.5C13.4 5 18.8 8.2 18.8 14.4C18.8 19 15.8 22.5 12 22.5C8.2 22.5 5.2 19.2 5.2 15C5.2 12 6.8 10 8 8C8.4 9.6 9 10.6 10 11.2C10.2 7.6 10.8 4 12.6 1.5Z "
                + "M12.2 12.6C10.9 14.3 9.6 15.6 9.6 17.4C9.6 19.1 10.7 20.2 12.1 20.2C13.5 20.2 14.6 19.1 14.6 17.4C14.6 15.6 13.2 14.4 12.2 12.6Z")),
        ["time"] = new(
            IconLayer.Fill(
                "M5 2H19V4.6H17.6C17.6 8.4 15.6 10.4 13.6 12C15.6 13.6 17.6 15.6 17.6 19.4H19V22H5V19.4H6.4C6.4 15.6 8.4 13.6 10.4 12C8.4 10.4 6.4 8.4 6.4 4.6H5Z "
                + "M12 14.2C10.4 15.4 9.2 17 8.9 19.4H15.1C14.8 17 13.6 15.4 12 14.2Z")),
        ["justice"] = new(
            IconLayer.Fill("M12 1.6C14.6 3.4 17.4 4.2 20.6 4.3C20.8 12.4 18.4 18.6 12 22.4C5.6 18.6 3.2 12.4 3.4 4.3C6.6 4.2 9.4 3.4 12 1.6Z "
                + "M12 5.6L10.9 8.6V12.6H7.9V14.6H10.9V18.2L12 19L13.1 18.2V14.6H16.1V12.6H13.1V8.6Z")),
        ["primal"] = new(IconLayer.Fill("M14.8 1.4L4.6 13.4H10.4L8.2 22.6L19.4 9.6H13L14.8 1.4Z")),
        ["shadow"] = new(
            IconLayer.Fill("M14.6 2.2C9 2.8 4.8 7 4.8 12.3C4.8 17.8 9.2 22 14.6 22C17 22 19 21.2 20.6 19.8C14.8 19.8 11 16.6 11 11.8C11 7.6 13 4 14.6 2.2Z "
                + "M17.2 7.4L18.2 10.2L21 11.2L18.2 12.2L17.2 15L16.2 12.2L13.4 11.2L16.2 10.2Z")),
        ["coin"] = new(
            IconLayer.Fill("M12 1A11 11 0 1 0 12 23A11 11 0 1 0 12 1Z", -0.45f),
            IconLayer.Fill("M12 1.8A10 10 0 1 0 12 21.8A10 10 0 1 0 12 1.8Z", 0.12f),
            IconLayer.Fill("M12 4.2A7.8 7.8 0 1 0 12 19.8A7.8 7.8 0 1 0 12 4.2Z", -0.24f),
            IconLayer.Fill("M12 5A7.4 7.4 0 1 0 12 19.8A7.4 7.4 0 1 0 12 5Z"),
            IconLayer.Fill("M12 7L14.2 12.2L12 17.6L9.8 12.2Z", 0.5f),
            IconLayer.Fill("M12 7L14.2 12.2L12 17.6Z", -0.2f),
            IconLayer.Lines("M4.4 9.4A8.6 8.6 0 0 1 9.4 4.2", 1.3f, 0.7f)),
        ["gem"] = new(
            IconLayer.Fill("M7 3H17L22.5 9.5L12 22L1.5 9.5Z", -0.4f),
            IconLayer.Fill("M7.3 3.8H16.7L15.6 9H8.4Z", 0.55f),
            IconLayer.Fill("M6.8 4.2L7.8 9H2.8Z M16.2 9L17.2 4.2L21.2 9Z", 0.2f),
            IconLayer.Fill("M8.4 9.9H15.6L12 20.4Z", 0.12f),
            IconLayer.Fill("M2.9 9.9H7.7L11 19.5Z", -0.08f),
            IconLayer.Fill("M21.1 9.9H16.3L13 19.5Z", -0.28f)),
        ["chevron-left"] = new(IconLayer.Lines("M15.5 5L8.5 12L15.5 19", 3)),
        ["chevron-right"] = new(IconLayer.Lines("M8.5 5L15.5 12L8.5 19", 3)),
        ["chevron-up"] = new(IconLayer.Lines("M5 15.5L12 8.5L19 15.5", 3)),
        ["chevron-down"] = new(IconLayer.Lines("M5 8.5L12 15.5L19 8.5", 3)),
        ["arrow"] = new(IconLayer.Lines("M4 12H19.5M13 5.5L19.5 12L13 18.5")),
        ["check"] = new(IconLayer.Lines("M4.5 12.8L9.8 18L19.5 6.5", 3.2f)),
        ["cross"] = new(IconLayer.Lines("M6 6L18 18M18 6L6 18", 3)),
        ["plus"] = new(IconLayer.Lines("M12 5V19M5 12H19", 3)),
        ["menu"] = new(IconLayer.Lines("M4 6H20M4 12H20M4 18H20", 2.8f)),
        ["minus"] = new(IconLayer.Lines("M5 12H19", 3)),
        ["search"] = new(
            IconLayer.Lines("M10.3 3.8A6.5 6.5 0 1 0 10.3 16.8A6.5 6.5 0 1 0 10.3 3.8Z", 2.4f), IconLayer.Lines("M15.6 15.6L20.4 20.4", 3.2f)),
        ["gear"] = new(
            IconLayer.Fill(
                "M10.2 1.5H13.8L14.4 4.5L16.6 5.4L19.1 3.7L21.7 6.3L19.9 8.8L20.8 10.9L23 11.2V12.8L20.8 13.1L19.9 15.2L21.7 17.7L19.1 20.3L16.6 18.6L14.4 19.5L13.8 22.5H10.2L9.6 19.5L7.4 18.6L4.9 20.3L2.3 17.7L4.1 15.2L3.2 13.1L1 12.8V11.2L3.2 10.9L4.1 8.8L2.3 6.3L4.9 3.7L7.4 5.4L9.6 4.5Z "
                + "M12 8A4 4 0 1 0 12 16A4 4 0 1 0 12 8Z")),
        ["lock"] = new(
            IconLayer.Fill("M6 10.2H18A2 2 0 0 1 20 12.2V20A2 2 0 0 1 18 22H6A2 2 0 0 1 4 20V12.2A2 2 0 0 1 6 10.2Z "
                + "M12 13.2A1.9 1.9 0 0 0 11.1 16.8V19H12.9V16.8A1.9 1.9 0 0 0 12 13.2Z"),
            IconLayer.Lines("M7.6 9.8V7.2A4.4 4.4 0 0 1 16.4 7.2V9.8", 2.4f)),
        ["star"] = new(IconLayer.Fill("M12 1.8L15.1 8.6L22.5 9.4L17 14.4L18.6 21.7L12 18L5.4 21.7L7 14.4L1.5 9.4L8.9 8.6Z")),
        ["play"] = new(IconLayer.Fill("M7 4.4C7 3 8.4 2.3 9.6 3L20.4 10.4C21.5 11.2 21.5 12.8 20.4 13.6L9.6 21C8.4 21.7 7 21 7 19.6Z")),
        ["refresh"] = new(IconLayer.Lines("M19.6 10.2A8 8 0 1 0 19.8 14", 2.6f), IconLayer.Fill("M21.8 3.6V11.2H14.2Z")),
        ["sound"] = new(
            IconLayer.Fill("M2.5 8.6H6.6L12 3.6V20.4L6.6 15.4H2.5Z"),
            IconLayer.Lines("M15.2 8.8A4.6 4.6 0 0 1 15.2 15.2M17.9 5.9A8.6 8.6 0 0 1 17.9 18.1", 2.1f)),
        ["friends"] = new(
            IconLayer.Fill(
                "M16.4 4A3.7 3.7 0 1 0 16.4 11.4A3.7 3.7 0 1 0 16.4 4Z M14.6 13C19.8 11.8 23 14.6 23 19.4H17.6C17.4 16.8 16.4 14.6 14.6 13Z", -0.25f),
            IconLayer.Fill("M8.6 3.6A4.2 4.2 0 1 0 8.6 12A4.2 4.2 0 1 0 8.6 3.6Z M8.6 13.2C13 13.2 16 16 16 20.6H1.2C1.2 16 4.2 13.2 8.6 13.2Z")),
        ["heart"] = new(
            IconLayer.Fill(
                "M12 21.6C5.6 16.6 1.8 13 1.8 8.6C1.8 5.2 4.2 2.8 7.3 2.8C9.3 2.8 11 3.8 12 5.6C13 3.8 14.7 2.8 16.7 2.8C19.8 2.8 22.2 5.2 22.2 8.6C22.2 13 18.4 16.6 12 21.6Z")),
        ["sword"] = new(
            IconLayer.Fill("M22.2 1.8L21 7.6L11 17.6L6.4 13L16.4 3Z"),
            IconLayer.Fill("M22.2 1.8L21 7.6L11 17.6L8.7 15.3Z", -0.22f),
            IconLayer.Lines("M4.6 11.8L12.2 19.4", 2.4f),
            IconLayer.Lines("M7.4 16.6L3.2 20.8", 2.8f)),
        ["skull"] = new(
            IconLayer.Fill(
                "M12 2C6.6 2 3 5.6 3 10.4C3 13.4 4.4 15.4 6.4 16.6V21.5H9V19H10.8V21.5H13.2V19H15V21.5H17.6V16.6C19.6 15.4 21 13.4 21 10.4C21 5.6 17.4 2 12 2Z "
                + "M8.2 8.8A2.3 2.3 0 0 0 8.2 13.4A2.3 2.3 0 0 0 8.2 8.8Z M15.8 8.8A2.3 2.3 0 0 0 15.8 13.4A2.3 2.3 0 0 0 15.8 8.8Z M12 13.2L10.8 16H13.2Z")),
        ["wing"] = new(IconLayer.Fill(
            "M3 16C4 9 9 4 21 3C20 7 18 9 15 10.5C17 10.5 18 10.3 19 10C17.5 13 15 14.6 12 15C13.5 15.4 14.5 15.4 15.5 15.2C13 18.6 8 19.6 3 16Z")),
        ["moon"] = new(IconLayer.Fill("M15 3A9 9 0 1 0 21 15A7.4 7.4 0 0 1 15 3Z")),
        ["daze"] = new(IconLayer.Fill("M12 2L13.9 8.2L20.2 6.2L16 11.4L21.5 15L14.9 15.4L15 22L11.2 16.6L5.6 20L7.6 13.8L1.6 11.2L8 9.6L7 3.2L11 7.8Z")),
        ["eye"] = new(
            IconLayer.Fill(
                "M1.5 12C5 6.5 8.5 4.6 12 4.6C15.5 4.6 19 6.5 22.5 12C19 17.5 15.5 19.4 12 19.4C8.5 19.4 5 17.5 1.5 12Z M12 8A4 4 0 1 0 12 16A4 4 0 1 0 12 8Z"),
            IconLayer.Fill("M12 10A2 2 0 1 0 12 14A2 2 0 1 0 12 10Z")),
        ["lamp-lit"] = lamp(0xFFFFC24D, 0xFFFFF0C4, 0xFFF7BE55),
        ["lamp-next"] = lamp(0xFFFFC24D, 0xFF2A2F3C, 0xFF3E4456),
        ["lamp-out"] = lamp(0xFF0B0D13, 0xFF5A6072, 0xFF3E4456),
        ["burst"] = CutStone.Star(8, 0.42f),
        ["cut-star"] = CutStone.Star(5, 0.45f),
        ["life"] = new(
            IconLayer.Fill("M12 5.6C11 3.8 9.3 2.8 7.3 2.8C4.2 2.8 1.8 5.2 1.8 8.6C1.8 13 5.6 16.6 12 21.6Z", 0.25f),
            IconLayer.Fill("M12 5.6C13 3.8 14.7 2.8 16.7 2.8C19.8 2.8 22.2 5.2 22.2 8.6C22.2 13 18.4 16.6 12 21.6Z", -0.12f)),
        ["double-up"] = new(
            IconLayer.Fill("M12 1L2 10.5V16L12 6.5Z M12 9L2 18.5V24L12 14.5Z", 0.3f),
            IconLayer.Fill("M12 1L22 10.5V16L12 6.5Z M12 9L22 18.5V24L12 14.5Z", -0.12f)),
        ["double-down"] = new(
            IconLayer.Fill("M12 23L2 13.5V8L12 17.5Z M12 15L2 5.5V0L12 9.5Z", 0.3f),
            IconLayer.Fill("M12 23L22 13.5V8L12 17.5Z M12 15L22 5.5V0L12 9.5Z", -0.12f)),
        ["shard"] = new(
            IconLayer.Fill("M9 1L20 14L12 13Z", 0.25f), IconLayer.Fill("M9 1L12 13L3 17Z", -0.05f), IconLayer.Fill("M12 13L20 14L14 23L3 17Z", -0.35f)),
        ["feather"] = new(
            IconLayer.Fill("M21 2C12 2 5 8 4 17L3 22L5 21C13 20 20 13 21 2Z", -0.1f), IconLayer.Fill("M21 2C12 2 5 8 4 17L3 22Z", 0.2f)),
        ["crack"] = new(
            IconLayer.Lines(
                "M24 7L18.6 9.4L15.6 7.2L12.2 10.8L13.4 14L9.4 15.8L8 19.6M15.6 7.2L14.8 3M12.2 10.8L8 9.4L5.2 11M18.6 9.4L19.6 13.4L17.6 16", 0.8f, 0.6f),
            IconLayer.Lines(
                "M24 6.4L18.6 8.8L15.6 6.6L12.2 10.2L13.4 13.4L9.4 15.2L8 19M15.6 6.6L14.8 2.4M12.2 10.2L8 8.8L5.2 10.4M18.6 8.8L19.6 12.8L17.6 15.4", 0.75f)),
        ["silence"] = new(
            IconLayer.Fill("M4.5 3H19.5A2.5 2.5 0 0 1 22 5.5V14A2.5 2.5 0 0 1 19.5 16.5H12.5L7.5 21.5V16.5H4.5A2.5 2.5 0 0 1 2 14V5.5A2.5 2.5 0 0 1 4.5 3Z"),
            IconLayer.Lines("M3.5 20.5L20.5 1.5", 6, -0.85f),
            IconLayer.Lines("M3.5 20.5L20.5 1.5", 2.6f, 0.2f)),
        ["recall"] = new(IconLayer.Lines("M20.5 21V14.5A6.5 6.5 0 0 0 14 8H4M10 2L4 8L10 14", 3.6f)),
        ["slip-through"] = new(IconLayer.Lines("M4 3V21M20 3V21"), IconLayer.Lines("M12 21V5M7.5 9.5L12 5L16.5 9.5", 2.8f)),
        ["hourglass"] = new(
            IconLayer.Fill("M5 2H19V5.5C19 8.5 16.5 10.3 14 12C16.5 13.7 19 15.5 19 18.5V22H5V18.5C5 15.5 7.5 13.7 10 12C7.5 10.3 5 8.5 5 5.5Z")),
        ["clock"] = new(IconLayer.Lines("M12 2.8A9.2 9.2 0 1 0 12 21.2A9.2 9.2 0 1 0 12 2.8Z", 2.3f), IconLayer.Lines("M12 7V12.4L15.6 14.6", 2.3f)),
        ["warning"] = new(
            IconLayer.Fill("M10.2 3C11 1.6 13 1.6 13.8 3L22.8 18.8C23.6 20.2 22.6 22 21 22H3C1.4 22 0.4 20.2 1.2 18.8Z "
                + "M10.6 8L11 14.8H13L13.4 8Z M12 16.4A1.4 1.4 0 1 0 12 19.2A1.4 1.4 0 1 0 12 16.4Z")),
        ["info"] = new(
            IconLayer.Lines("M12 2.8A9.2 9.2 0 1 0 12 21.2A9.2 9.2 0 1 0 12 2.8Z", 2.3f),
            IconLayer.Fill("M10.8 10.4H13.2V17.4H10.8Z M12 6A1.5 1.5 0 1 0 12 9A1.5 1.5 0 1 0 12 6Z")),
        ["eclipse"] = new(
            IconLayer.Fill("M12 0.5A11.5 11.5 0 1 0 12 23.5A11.5 11.5 0 1 0 12 0.5Z", 0.25f),
            IconLayer.Fill("M11.4 2.6A9.7 9.7 0 1 0 11.4 22A9.7 9.7 0 1 0 11.4 2.6Z", -0.86f)),
        ["deck"] = new(
            IconLayer.Fill(
                "M9.4 1.8L20.4 4.2A1.6 1.6 0 0 1 21.6 6.1L18.9 18.6A1.6 1.6 0 0 1 17 19.8L16 19.6V7.6A3 3 0 0 0 13 4.6H7.2L7.5 3A1.6 1.6 0 0 1 9.4 1.8Z",
                -0.3f),
            IconLayer.Fill(
                "M4.2 6.2H12.8A1.6 1.6 0 0 1 14.4 7.8V20.6A1.6 1.6 0 0 1 12.8 22.2H4.2A1.6 1.6 0 0 1 2.6 20.6V7.8A1.6 1.6 0 0 1 4.2 6.2Z M8.5 10.4L5.9 14.2L8.5 18L11.1 14.2Z")),
        ["bag"] = new(
            IconLayer.Fill("M4.6 8H19.4L21 20.4A1.6 1.6 0 0 1 19.4 22.2H4.6A1.6 1.6 0 0 1 3 20.4Z"),
            IconLayer.Lines("M8.2 10.4V6.6A3.8 3.8 0 0 1 15.8 6.6V10.4", 2.2f)),
        ["trophy"] = new(
            IconLayer.Fill("M6.4 2H17.6V9.4A5.6 5.6 0 0 1 13.4 14.8V18H16.4V21.6H7.6V18H10.6V14.8A5.6 5.6 0 0 1 6.4 9.4Z"),
            IconLayer.Lines("M6.4 4.4H2.8C2.8 8.2 4.2 10.4 7.2 10.8M17.6 4.4H21.2C21.2 8.2 19.8 10.4 16.8 10.8", 1.9f)),
        ["chat"] = new(IconLayer.Fill("M4 3H20A2 2 0 0 1 22 5V15.4A2 2 0 0 1 20 17.4H12.4L6.8 22V17.4H4A2 2 0 0 1 2 15.4V5A2 2 0 0 1 4 3Z")),
        ["filter"] = new(IconLayer.Fill("M2.4 3.4H21.6L14.4 12.2V18L9.6 21.4V12.2Z")),
        ["pencil"] = new(IconLayer.Fill("M16.6 2.6L21.4 7.4L8.4 20.4L2.4 21.6L3.6 15.6Z"), IconLayer.Lines("M14 5.2L18.8 10", 1.4f, -0.6f)),
        ["copy"] = new(IconLayer.Lines("M8.4 8.4H20.4V20.8H8.4Z M15.6 8V3.4H3.6V15.8H8", 2.2f)),
        ["trash"] = new(IconLayer.Fill("M5 8H19L17.8 22H6.2Z"), IconLayer.Lines("M3.4 5.2H20.6M9.4 4.6V2.4H14.6V4.6", 2.3f)),
        ["chart"] = new(IconLayer.Fill("M3 13H7.4V21.6H3Z M9.8 3H14.2V21.6H9.8Z M16.6 8.4H21V21.6H16.6Z")),
        ["hand"] = new(
            IconLayer.Fill("M2.2 8.4L8.4 5.6L13.6 17.6L7.4 20.4Z", -0.35f), IconLayer.Fill("M21.8 8.4L15.6 5.6L10.4 17.6L16.6 20.4Z", -0.2f),
            IconLayer.Fill("M8.4 3H15.6V18.6H8.4Z")),
        ["mail"] = new(IconLayer.Fill("M2 5H22L12 13.4Z M2 7.6V19.4H22V7.6L12 16Z")),
        ["flag"] = new(IconLayer.Fill("M6.4 3H20.4L16.8 8L20.4 13H6.4Z"), IconLayer.Lines("M5 2.4V22", 2.4f)),
        ["crown"] = new(IconLayer.Fill("M2 6.4L7 11L12 3.4L17 11L22 6.4L20 18H4Z M4 19.4H20V21.8H4Z")),
        ["door"] = new(IconLayer.Lines("M11 3.4H4.6V20.6H11M9.4 12H20.4M16 7.2L20.8 12L16 16.8", 2.5f)),
        ["again"] = new(IconLayer.Lines("M6.4 7A7.7 7.7 0 1 1 4.4 13.6M5.4 2.6L6.2 7.4L11 6.8", 2.5f)),
        ["film"] = new(IconLayer.Lines("M12 2.8A9.2 9.2 0 1 0 12 21.2A9.2 9.2 0 1 0 12 2.8Z", 2.3f), IconLayer.Fill("M9.2 7.2L17.2 12L9.2 16.8Z")),
        ["globe"] = new(IconLayer.Lines(
            "M12 2.6A9.4 9.4 0 1 0 12 21.4A9.4 9.4 0 1 0 12 2.6Z M2.8 12H21.2M12 2.8C7.4 7.6 7.4 16.4 12 21.2C16.6 16.4 16.6 7.6 12 2.8", 1.9f)),
        ["pack"] = new(
            IconLayer.Fill("M5 4.6H19V19.4H5Z", -0.12f),
            IconLayer.Fill(
                "M4.4 1.6L6 3L7.8 1.6L9.4 3L11.2 1.6L12.8 3L14.6 1.6L16.2 3L18 1.6L19.6 3V5.6H4.4Z M4.4 18.4H19.6V21L18 22.4L16.2 21L14.6 22.4L12.8 21L11.2 22.4L9.4 21L7.8 22.4L6 21L4.4 22.4Z"),
            IconLayer.Fill("M12 7.6L15.4 12L12 16.4L8.6 12Z", 0.6f)),
        ["chest"] = new(
            IconLayer.Fill("M5.4 4H18.6A4 4 0 0 1 22 8V11.4H2V8A4 4 0 0 1 5.4 4Z"), IconLayer.Fill("M2 12.8H22V20.6H2Z", -0.2f),
            IconLayer.Fill("M9.8 9.6H14.2V15.4L12 17L9.8 15.4Z", 0.6f)),

        // Above a card's flavour text: pieces of a line, which stand side by side.
        ["signal"] = new(IconLayer.Fill("M2 16H6V21H2Z M7.4 12H11.4V21H7.4Z M12.8 7.5H16.8V21H12.8Z M18.2 3H22.2V21H18.2Z")),
        ["line"] = new(IconLayer.Fill("M-0.2 11.2H24.2V12.8H-0.2Z")),
        ["line-gem"] = new(IconLayer.Fill("M-0.2 11.2H5V12.8H-0.2Z M19 11.2H24.2V12.8H19Z M12 5.4L18.6 12L12 18.6L5.4 12Z")),

        // The metal on a card's frame: its upper left corner, and what crowns it.
        ["corner"] = new(
            IconLayer.Fill("M0 7C0 3 3 0 7 0H23.6L17.4 7.4H10.4C8.6 7.4 7.4 8.6 7.4 10.4V17.4L0 23.6Z", -0.82f),
            IconLayer.Fill("M1 7.2C1 3.6 3.6 1 7.2 1H21.4L16.8 6.4H10C7.8 6.4 6.4 7.8 6.4 10V16.8L1 21.4Z", -0.1f),
            IconLayer.Fill("M1 7.2C1 3.6 3.6 1 7.2 1H21.4L19.4 3.4H8.4C5.2 3.4 3.4 5.2 3.4 8.4V19.4L1 21.4Z", 0.45f),
            IconLayer.Fill("M8.2 4.6L11.6 8.2L8.2 11.8L4.6 8.2Z", -0.6f),
            IconLayer.Fill("M8.2 5.8L10.6 8.2L8.2 10.6L5.8 8.2Z", 0.65f)),
        ["crest"] = new(
            IconLayer.Fill("M12 3.6L15.2 8.6L24 6.4L19.4 12.8L14.6 14.2L12 18.4L9.4 14.2L4.6 12.8L0 6.4L8.8 8.6Z", -0.82f),
            IconLayer.Fill("M15 9.6L22 7.8L18.8 12L14 13.2Z M9 9.6L2 7.8L5.2 12L10 13.2Z", -0.05f),
            IconLayer.Fill("M15 9.6L22 7.8L14.6 11.4Z M9 9.6L2 7.8L9.4 11.4Z", 0.5f),
            IconLayer.Fill("M12 5L14.6 10.8L12 16.8L9.4 10.8Z", -0.2f),
            IconLayer.Fill("M12 5L14.6 10.8L12 10.2Z M12 5L9.4 10.8L12 10.2Z", 0.6f),
            IconLayer.Fill("M12 10.2L9.4 10.8L12 16.8Z", 0.15f)),

        // What carries the numbers of a card: cost, strength, health, armor.
        ["stone"] = CutStone.Set(0.74f, CutStone.Regular(10, 12)),
        ["stone-blade"] = CutStone.Set(0.74f, new(12, 0), new(21.4f, 6.4f), new(21.4f, 17.6f), new(12, 24), new(2.6f, 17.6f), new(2.6f, 6.4f)),
        ["stone-heart"] = CutStone.Set(
            0.74f, new(12, 4), new(16, 1.4f), new(20.4f, 1.8f), new(23.6f, 5.6f), new(23.6f, 11.4f), new(20.2f, 17.6f),
            new(12, 24), new(3.8f, 17.6f), new(0.4f, 11.4f), new(0.4f, 5.6f), new(3.6f, 1.8f), new(8, 1.4f)),
        ["stone-shield"] = CutStone.Set(
            0.74f, new(12, 0.4f), new(22, 3), new(21.8f, 12), new(18.4f, 19), new(12, 23.8f), new(5.6f, 19), new(2.2f, 12), new(2, 3)),
        ["sun-stone"] = CutStone.Disc(30),
        ["diamond"] = CutStone.Diamonds((12, 5, 6)),
        ["diamond-3"] = CutStone.Diamonds((5.2f, 2.2f, 2.8f), (18.8f, 2.2f, 2.8f), (12, 5, 6)),
        ["diamond-5"] = CutStone.Diamonds((1.6f, 1.6f, 2), (22.4f, 1.6f, 2), (5.2f, 2.2f, 2.8f), (18.8f, 2.2f, 2.8f), (12, 5, 6)),
        ["diamond-winged"] = CutStone.Diamonds((3.8f, 3.8f, 1.6f), (20.2f, 3.8f, 1.6f), (6.4f, 2.4f, 3.6f), (17.6f, 2.4f, 3.6f), (12, 5.6f, 6.8f)),
    });

    /// <summary>
    /// Includes the derived icons. Those carry the spelling of the enum, such as "None-pip", so
    /// compare these names without regard to case, as Get does.
    /// </summary>
    public static IReadOnlyCollection<string> Names => all.Keys;

    /// <summary>The icon of a name; for an unknown one a crossed square, and an entry in the log.</summary>
    public static IconShape Get(string name)
    {
        if (all.TryGetValue(name, out var icon))
        {
            return icon;
        }

        if (reported.Count < mostReports && reported.TryAdd(name, true))
        {
            Log.Warning($"There is no icon \"{name}\".");
        }

        // The same instance each time, so an unknown name costs no new shapes, and callers can
        // draw the result without a null check.
        return standIn;
    }

    /// <summary>
    /// Adds each colour's sigil on a disc of the colour, "fire-pip" and so on, for texts and for what a card asks for, and on
    /// a large stone, "fire-stone". Texts that the game puts together call the disc "TextIcons/FireIcon". "None-pip" is an empty one, and
    /// "several-pip" has a slice of each colour.
    /// </summary>
    private static Dictionary<string, IconShape> withPips(Dictionary<string, IconShape> icons)
    {
        // Radius 12, the full square. The circle is made of two half arcs, because an SVG arc that
        // ends where it starts draws nothing.
        const string disc = "M12 0A12 12 0 1 0 12 24A12 12 0 1 0 12 0Z";
        // Radius 10.4 around the same middle, which leaves a rim of 1.6 of the disc below it.
        const string inner = "M12 1.6A10.4 10.4 0 1 0 12 22.4A10.4 10.4 0 1 0 12 1.6Z";
        // The list starts with one layer, the disc that shows as a rim around the slices. The
        // numbering of the slices below counts on exactly one layer being here.
        var slices = new List<IconLayer> { IconLayer.Fill(disc) with { Own = ArtColors.None.Deep } };

        // Runs over the enum and not over the icons, so entries can be added to the dictionary on
        // the way. The values come in ascending order, which also sets the order of the slices.
        foreach (var color in Enum.GetValues<ArtColor>())
        {
            var (main, deep, _) = ArtColors.Of(color);
            // Own fixes these colours, so a pip looks the same whatever the paint's colour is and
            // takes only its alpha. The shades darken them: at -0.4 a channel of 200 in the deep
            // colour becomes 120 on the rim, at -0.1 a channel of 200 in the main colour becomes
            // 180 on the face.
            IconLayer[] ground = [IconLayer.Fill(disc, -0.4f) with { Own = deep }, IconLayer.Fill(inner, -0.1f) with { Own = main }];

            if (color == ArtColor.None)
            {
                // No sigil is looked up for None, so the table needs no entry called "none". It
                // also gets no text icon, no stone and no slice.
                icons[$"{color}-pip"] = new IconShape(ground);
            }
            else
            {
                // Finds "fire" for a colour named Fire, as the dictionary ignores case. A colour
                // added to the enum needs a sigil under its name in the table, or this throws and
                // the class cannot be used.
                var sigil = icons[color.ToString()];
                // At 0.66 the sigil's square of 24 shrinks to 15.84, from 4.08 to 19.92, which
                // keeps the sigil on the inner disc.
                icons[$"{color}-pip"] = engrave(ground, sigil, 0.66f);
                // A second name for the same instance, not a copy.
                icons[$"TextIcons/{color}Icon"] = icons[$"{color}-pip"];
                // The plain stone takes the paint's colour wherever a layer has no colour of its
                // own; here those layers get the main colour, while metal and dark ground keep
                // theirs. The shades stay, so the facets still catch the light. The stone's flat
                // table is 0.81 * 0.74, about 0.6 of its size, so a sigil at 0.5 fits on it. The
                // layers are copies, so the entry "stone" does not change, though the paths are
                // shared.
                icons[$"{color}-stone"] = engrave(icons["stone"].Layers.Select(layer => layer with { Own = layer.Own ?? main }), sigil, 0.5f);
                // Count - 1 leaves out the base disc: the first colour gets 0, the next 1. None
                // adds nothing and so leaves no gap, wherever it stands in the enum.
                slices.Add(slice(slices.Count - 1, main));
            }
        }

        // Only after the loop does the list hold a slice for each colour. The base disc is its
        // first layer and thus stays underneath.
        icons["several-pip"] = new IconShape([.. slices]);

        // The same dictionary that was passed in, now with the derived entries, so the caller can
        // wrap its initializer in this call.
        return icons;
    }

    /// <summary>A fifth of the inner disc; they are counted clockwise from the top.</summary>
    private static IconLayer slice(int number, SKColor color)
    {
        // 72 degrees, which is right for five colours. A sixth slice would start at 270 degrees,
        // the same place as the first, and cover it.
        const float sweep = 360 / 5f;
        using var shape = new SKPathBuilder();
        shape.MoveTo(IconShape.Side / 2, IconShape.Side / 2);
        // The rectangle is the circle of radius 10.4 around the middle, the same as the inner disc
        // of a pip. Skia counts angles clockwise from the right, so -90 puts slice 0 at the top;
        // slice 1 runs from -18 to 54. Without a forced move the arc is joined to the middle by a
        // line, and Close adds the other side of the wedge; a forced move would start a new
        // contour and lose the middle.
        shape.ArcTo(SKRect.Create(1.6f, 1.6f, 20.8f, 20.8f), (number * sweep) - 90, sweep, forceMoveTo: false);
        shape.Close();
        return new IconLayer(shape.Detach(), Own: color);
    }

    /// <summary>A round lamp in a dark setting.</summary>
    private static IconShape lamp(uint rim, uint glass, uint light) => new(
        IconLayer.Fill("M12 1A11 11 0 1 0 12 23A11 11 0 1 0 12 1Z") with { Own = new SKColor(0xFF0B0D13) },
        IconLayer.Fill("M12 2.6A9.4 9.4 0 1 0 12 21.4A9.4 9.4 0 1 0 12 2.6Z") with { Own = new SKColor(rim) },
        IconLayer.Fill("M12 4.6A7.4 7.4 0 1 0 12 19.4A7.4 7.4 0 1 0 12 4.6Z") with { Own = new SKColor(glass) },
        IconLayer.Fill("M12 9.4A6.4 5 0 0 0 5.8 14.4A7.4 7.4 0 0 0 18.2 14.4A6.4 5 0 0 0 12 9.4Z") with { Own = new SKColor(light) });

    /// <summary>
    /// Puts a sigil, scaled about the middle of the square, on top of the ground's layers. It
    /// changes neither of its inputs, so the same sigil can serve for a pip and for a stone.
    /// </summary>
    private static IconShape engrave(IEnumerable<IconLayer> ground, IconShape sigil, float size)
    {
        // A list of its own: it runs the query that is passed for a stone once, and adding to it
        // leaves the caller's array as it was.
        var layers = ground.ToList();
        // The middle at 12, 12 stays in place. At 0.66 a point at y = 1.5 moves to 12 - 10.5 *
        // 0.66 = 5.07.
        var smaller = SKMatrix.CreateScale(size, size, IconShape.Side / 2, IconShape.Side / 2);

        foreach (var layer in sigil.Layers)
        {
            // Transform changes a path in place, so it works on a copy. Without it the sigil's own
            // icon would shrink as well, and shrink again with each further use.
            var shape = new SKPath(layer.Path);
            shape.Transform(smaller);
            // Only the form of each layer is kept. Its shade and colour are replaced by one fixed
            // colour, so a sigil that tells its parts apart by shade alone would become a flat
            // silhouette here; parts must be separated by holes.
            layers.Add(new IconLayer(shape, Own: new SKColor(0xFFFFF6E8)));
        }

        return new IconShape([.. layers]);
    }
}
