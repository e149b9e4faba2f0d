using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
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
        var settings = new JsonSerializerSettings { ContractResolver = members, MetadataPropertyHandling = MetadataPropertyHandling.Ignore };
        if (!forgiving) return JsonConvert.DeserializeObject<T>(text, settings);

        // After a bad member the reader is lost in whatever it holds, so that is cut out and the rest is read again.
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        var tree = JToken.Load(reader);
        while (true)
        {
            string? bad = null;
            settings.Error = (_, failure) => bad ??= failure.ErrorContext.Path;
            try { return JsonSerializer.Create(settings).Deserialize<T>(tree.CreateReader()); }
            catch (Exception error)
            {
                Log.Warning(error.Message);
                if (bad is not { Length: > 0 } || tree.SelectToken(bad) is not { } cause) return default;
                if (cause.Parent is JProperty member) member.Remove();
                else cause.Remove();
            }
        }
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
