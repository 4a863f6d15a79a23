using System.Reflection;
using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>
/// Objects with properties that have a JSON name. Messages come in an envelope, and records of a family name their class:
/// both may be of a subclass of what is expected.
/// </summary>
internal sealed class RecordForm<T> : JsonForm<T>, IRecordForm
{
    private static readonly bool isMessage = typeof(T).IsDefined(typeof(VrkJsonMessageAttribute), inherit: true);
    private static readonly JsonEncodedText className = JsonEncodedText.Encode(typeof(T).Name);
    private static readonly TypeHint? hint = isMessage ? null : TypeHint.Of(typeof(T));

    /// <summary>Found on first use, since records can contain themselves.</summary>
    private JsonMember<T>[]? members;

    private JsonMember<T>[] Members => members ??= findMembers();

    public object ReadMembers(ref Utf8JsonReader tokens)
    {
        var record = Activator.CreateInstance<T>()!;
        var members = Members;
        var next = 0;

        while (tokens.TokenType != JsonTokenType.EndObject)
        {
            var member = find(members, ref tokens, ref next);
            tokens.Read();

            if (member is null)
            {
                tokens.Skip();
            }
            else
            {
                member.Read(ref tokens, record);
            }

            tokens.Read();
        }

        return record;
    }

    protected override T? ReadValue(ref Utf8JsonReader tokens)
    {
        if (tokens.TokenType != JsonTokenType.StartObject)
        {
            throw new VrkModelAnalysisException(typeof(T), $"Expected object start ({tokens.TokenType})");
        }

        tokens.Read();

        if (Envelope.TryRead(ref tokens, typeof(T), out var message))
        {
            return (T?)message;
        }

        if (hint?.FindForm(tokens, typeof(T)) is { } subclass)
        {
            return (T)subclass.ReadMembers(ref tokens);
        }

        if (!typeof(T).IsAbstract)
        {
            return (T)ReadMembers(ref tokens);
        }

        // Most likely something that only newer clients know. It must not cost what is around it.
        if (hint is null)
        {
            Log.Warning($"Skipped an object that names no known {typeof(T).Name}.");
        }

        Envelope.SkipToEnd(ref tokens);
        return default;
    }

    protected override void WriteValue(Utf8JsonWriter tokens, T value)
    {
        if (value!.GetType() != typeof(T))
        {
            JsonForms.Of(value.GetType()).WriteObject(tokens, value);
            return;
        }

        if (isMessage)
        {
            Envelope.Begin(tokens, className);
        }

        tokens.WriteStartObject();
        var isHinted = false;

        foreach (var member in Members)
        {
            isHinted |= member.Write(tokens, value) && hint is not null && member.Name.Equals(hint.Field);
        }

        if (hint is not null && !isHinted)
        {
            tokens.WriteString(hint.Field, className);
        }

        tokens.WriteEndObject();

        if (isMessage)
        {
            tokens.WriteEndObject();
        }
    }

    /// <summary>Members usually come in the order in which they are declared, so the search begins after the last one.</summary>
    private static JsonMember<T>? find(JsonMember<T>[] members, ref Utf8JsonReader tokens, ref int next)
    {
        for (var i = 0; i < members.Length; i++)
        {
            var member = members[next];
            next = next + 1 < members.Length ? next + 1 : 0;

            if (member.IsNamed(ref tokens))
            {
                return member;
            }
        }

        return null;
    }

    /// <summary>Those of base classes come first. One that has the same JSON name in a subclass takes their place.</summary>
    private static JsonMember<T>[] findMembers()
    {
        var found = new OrderedDictionary<string, JsonMember<T>>();
        var types = new Stack<Type>();

        for (var type = typeof(T); type is not null; type = type.BaseType)
        {
            types.Push(type);
        }

        foreach (var type in types)
        {
            foreach (var property in type.GetProperties(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (property.GetCustomAttribute<JsonNameAttribute>(inherit: false) is { } name)
                {
                    found[name.Name] = JsonMember<T>.From(property, name.Name);
                }
            }
        }

        return [.. found.Values];
    }
}
