using System.Reflection;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace vantrel.server.wire;

/// <summary>
/// The keys of the message are the names of its members as they are written here, as those of tournaments are. A key that a member names itself stays.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class KeysAsWrittenAttribute : Attribute
{
    public static void Apply(JsonTypeInfo type)
    {
        if (!type.Type.IsDefined(typeof(KeysAsWrittenAttribute), inherit: false))
        {
            return;
        }

        foreach (var property in type.Properties)
        {
            if (property.AttributeProvider is MemberInfo member && !member.IsDefined(typeof(JsonPropertyNameAttribute)))
            {
                property.Name = member.Name;
            }
        }
    }
}
