/*
 * Checks conversions between loosely typed values and the types that are asked for: by
 * constructor, by enum name, by registered Guid factory and element by element into arrays. A
 * conversion that does not fit is reported through a false result, null or a default, while the
 * strict enum methods throw.
 */
using vrk.testing;

namespace vrk.core.tests.util;

public sealed class ConversionTests
{
    /// <summary>
    /// Declared out of order and with a negative value, so that sorting by value can be told from
    /// order of declaration.
    /// </summary>
    private enum Suit
    {
        Hearts = 7,
        Spades = -2,
        Clubs = 3,
    }

    /// <summary>
    /// A null stands for a conversion that must fail. A decimal has a constructor for int but none
    /// for short, so a short is refused although it would widen to int.
    /// </summary>
    public static TheoryData<object, Type, object?> Conversions => new()
    {
        { "text", typeof(object), "text" },
        { "Clubs", typeof(Suit), Suit.Clubs },
        { "ab:c", typeof(Uri), new Uri("ab:c") },
        { 5, typeof(decimal), 5m },
        { 5, typeof(Version), null },
        { (short)5, typeof(decimal), null },
        { new List<int>(), typeof(IEnumerable<int>), new List<int>() },
    };

    /// <summary>
    /// Theory data is enumerated when the test runs, not on discovery, since xUnit cannot serialize
    /// all of these values.
    /// </summary>
    [Theory]
    [MemberData(nameof(Conversions), DisableDiscoveryEnumeration = true)]
    public void TryConvertTo_TakesExactlyFittingConstructors(object value, Type type, object? expected)
    {
        Assert.Equal(expected is not null, TypeConversionUtil.TryConvertTo(value, type, out var result));
        Assert.Equal(expected, result);
    }

    [Fact]
    public void UnknownEnumName_IsLogged()
    {
        using var game = new HeadlessGame();

        Assert.False(TypeConversionUtil.TryEnumConvert("clubs", typeof(Suit), out var none));
        // Failure gives -1 here, which is no suit, while TryConvertTo gives null. Numbers in text
        // are refused like unknown names.
        Assert.Equal((Suit)(-1), none);
        Assert.False(TypeConversionUtil.TryConvertTo("7", typeof(Suit), out var nothing));
        Assert.Null(nothing);

        Assert.Equal($"Error: Unable to convert clubs to {typeof(Suit).FullName}, value does not exist.", game.Log[0]);
    }

    [Fact]
    public void TryGuidConvert_PrefersTheFirstRegisteredFactory()
    {
        var guid = Guid.NewGuid();
        // Must come before the registrations, as it relies on there being no factory for this
        // type.
        Assert.False(TypeConversionUtil.TryGuidConvert(guid, typeof(ConversionTests), out _));

        TypeConversionUtil.AddGuidToTypedIDConversion(typeof(ConversionTests), id => "first " + id);
        TypeConversionUtil.AddGuidToTypedIDConversion(typeof(ConversionTests), id => "second " + id);

        Assert.True(TypeConversionUtil.TryGuidConvert(guid, typeof(ConversionTests), out var made));
        Assert.Equal("first " + guid, made);
    }

    [Fact]
    public void EnumUtil_SortsByValueAndRefusesStrangers()
    {
        Assert.Equal(["Spades", "Clubs", "Hearts"], EnumUtil.Names<Suit>());
        Assert.Equal([-2, 3, 7], EnumUtil.IntValues<Suit>());
        Assert.Equal("Clubs", EnumUtil.GetName(Suit.Clubs));
        Assert.True(EnumUtil.TryFromInt(-2, out Suit found));
        Assert.Equal(Suit.Spades, found);
        Assert.False(EnumUtil.TryFromInt(0, out found));
        // Names must match by case, and the text "3" is refused although 3 is the value of Clubs.
        Assert.False(EnumUtil.TryParse("clubs", out found));
        Assert.False(EnumUtil.TryParse("3", out found));
        Assert.Equal(Suit.Hearts, EnumUtil.ParseOrDefault("", Suit.Hearts));
        // Nested types are joined by a dot here, where FullName has a plus sign.
        Assert.Equal("enum.vrk.core.tests.util.ConversionTests.Suit.Clubs", EnumUtil.GetLocalizationKey(Suit.Clubs));

        Assert.Equal("Could not parse to enum value: x", Assert.Throws<ArgumentException>(() => EnumUtil.Parse<Suit>("x")).Message);
        Assert.Equal(
            $"Invalid enum value 1 for type {typeof(Suit).FullName}",
            Assert.Throws<InvalidOperationException>(() => EnumUtil.GetName((Suit)1)).Message);
    }

    /// <summary>
    /// IsGuid accepts the mismatched brackets and the form with 0x groups, which TryParse does not
    /// read. A failed read leaves the empty Guid.
    /// </summary>
    [Theory]
    [InlineData("0123456789abcdef0123456789ABCDEF", true, true)]
    [InlineData("01234567-89ab-cdef-0123-456789abcdef", true, true)]
    [InlineData("{01234567-89ab-cdef-0123-456789abcdef)", true, false)]
    [InlineData("{0x01234567, 0x89ab, 0xcdef, {0x01, 0x23, 0x45, 0x67, 0x89, 0xab, 0xcd, 0xef}}", true, false)]
    [InlineData("01234567-89ab-cdef-0123-456789abcdef0", false, false)]
    [InlineData("0123456789abcdef0123456789ABCDEX", false, false)]
    public void Guids_AreRecognisedMoreWidelyThanRead(string text, bool recognised, bool read)
    {
        Assert.Equal(recognised, ConvertUtil.IsGuid(text));
        Assert.Equal(read, GuidUtil.TryParse(text, out var guid));
        Assert.Equal(read, guid != Guid.Empty);
    }

    [Fact]
    public void ToArrayOf_FillsGapsWithTheDefault()
    {
        int[] typed = [1];
        // An array of the right type is returned itself, not a copy. Otherwise an item that does
        // not fit keeps its place as 0, and a value that is no list gives null.
        Assert.Same(typed, ConvertUtil.ToArrayOf<int>(typed));
        Assert.Equal([1, 0, 3], ConvertUtil.ToArrayOf<int>(new object?[] { 1, "x", 3 })!);
        Assert.Null(ConvertUtil.ToArrayOf<int>("x"));
    }
}
