/*
 * Converts between ZarnTime and whole numbers for the component model: a long or an int becomes a
 * ZarnTime, and a ZarnTime becomes a long. Everything else goes to the base TypeConverter, so each
 * Can method has to accept the same types as its conversion.
 */
using System.ComponentModel;
using System.Globalization;

namespace vrk.core.zarnServer;

/// <summary>Lets readers of all kinds make a time of the server's number.</summary>
public sealed class ZarnTimeConverter : TypeConverter
{
    public override bool CanConvertFrom(ITypeDescriptorContext? context, Type sourceType) =>
        sourceType == typeof(long) || sourceType == typeof(int) || base.CanConvertFrom(context, sourceType);

    /// <summary>
    /// An int is widened to long first, so both types give the same ZarnTime for the same number.
    /// </summary>
    public override object? ConvertFrom(ITypeDescriptorContext? context, CultureInfo? culture, object value) =>
        value is long or int ? new ZarnTime(Convert.ToInt64(value, CultureInfo.InvariantCulture)) : base.ConvertFrom(context, culture, value);

    public override bool CanConvertTo(ITypeDescriptorContext? context, Type? destinationType) =>
        destinationType == typeof(long) || base.CanConvertTo(context, destinationType);

    /// <summary>
    /// An int can be read but is not written here: a ZarnTime wanted as int goes to the base class.
    /// </summary>
    public override object? ConvertTo(ITypeDescriptorContext? context, CultureInfo? culture, object? value, Type destinationType) =>
        value is ZarnTime time && destinationType == typeof(long) ? time.Timestamp : base.ConvertTo(context, culture, value, destinationType);
}
