using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Engine;

/// <summary>
/// Records as text. Members keep their exact names: public fields, then public properties, then marked private ones.
/// Reading starts from what a constructor has made: it adds to existing collections, replaces arrays, uses setters and
/// ignores keys that the record doesn't know.
/// </summary>
public static class Json
{
    static readonly Members members = new();

    public static string Write(object? value, bool nulls = true, bool defaults = true, bool indented = false) =>
        JsonConvert.SerializeObject(value, indented ? Formatting.Indented : Formatting.None, new JsonSerializerSettings
        {
            ContractResolver = members,
            NullValueHandling = nulls ? NullValueHandling.Include : NullValueHandling.Ignore,
            DefaultValueHandling = defaults ? DefaultValueHandling.Include : DefaultValueHandling.Ignore,
        });

    /// <summary>Throws a <see cref="JsonException"/> when the text cannot be read. Forgiving, it logs a bad member, leaves it at its default and reads on.</summary>
    public static T? Read<T>(string text, bool forgiving = false)
    {
        var settings = new JsonSerializerSettings { ContractResolver = members };
        if (forgiving) settings.Error = static (_, failure) =>
        {
            Log.Warning(failure.ErrorContext.Error.Message);
            failure.ErrorContext.Handled = true;
        };
        return JsonConvert.DeserializeObject<T>(text, settings);
    }

    sealed class Members : DefaultContractResolver
    {
        protected override IList<JsonProperty> CreateProperties(Type type, MemberSerialization serialization)
        {
            var all = base.CreateProperties(type, serialization);
            return [.. all.OrderBy(p => p.Order ?? 0).ThenBy(p => Rank(p, type))];
        }

        static int Rank(JsonProperty property, Type type)
        {
            if (property.UnderlyingName is not { } name) return 0;
            return type.GetField(name) != null ? 0 : type.GetProperty(name) != null ? 1 : 2;
        }
    }
}
