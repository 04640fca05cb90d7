using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.Build.Framework;

namespace Halvex.Build;

/// A step of the build, and no part of the game. It gives each class a hash of its own file and of the files of all
/// classes that it names, directly or through others. So a change makes again only the art that it can reach.
public class StampMakers : Microsoft.Build.Utilities.Task
{
    static readonly Regex Comment = new(@"^\s*//.*\n", RegexOptions.Multiline);
    static readonly Regex Declaration =
        new(@"^(?:\w+ )*(?:class|struct|record|enum|interface|delegate \S+) ([A-Z]\w*)", RegexOptions.Multiline);

    // A name after a dot is a member, not a class, but where a class's members are brought in.
    static readonly Regex Name = new(@"(?<![\w""])(?<!\w\.)[A-Z]\w*|(?<=^using static [\w.]*\.)\w+(?=;)", RegexOptions.Multiline);

    // What extends other classes is used without being named.
    static readonly Regex Extension = new(@"\bextension\(|\(this \w");

    [Required] public ITaskItem[] Sources { get; set; }

    /// Files from outside on which all art depends.
    [Required] public ITaskItem[] Common { get; set; }

    [Required] public string Table { get; set; }

    public override bool Execute()
    {
        var codes = Sources.Select(Code).ToList();
        var declaring = codes
            .SelectMany(code => Declaration.Matches(code).Cast<Match>().Select(match => (Type: match.Groups[1].Value, code)))
            .ToLookup(each => each.Type, each => each.code);
        var named = codes.Distinct().ToDictionary(
            code => code, code => Name.Matches(code).Cast<Match>().SelectMany(name => declaring[name.Value]).Distinct().ToList());
        var hashes = named.Keys.ToDictionary(code => code, Hash);
        string common = Hash(string.Concat(Common.Select(Code).Concat(codes.Where(code => Extension.IsMatch(code)))));

        File.WriteAllLines(Table, declaring.Select(type =>
        {
            var reached = new HashSet<string>();
            foreach (string code in type) Reach(code, named, reached);
            var parts = reached.Select(code => hashes[code]).OrderBy(hash => hash, StringComparer.Ordinal);
            return $"{type.Key} {Hash(common + string.Concat(parts))}";
        }));
        return true;
    }

    static void Reach(string code, Dictionary<string, List<string>> named, HashSet<string> reached)
    {
        if (reached.Add(code)) named[code].ForEach(other => Reach(other, named, reached));
    }

    static string Code(ITaskItem file) => Comment.Replace(File.ReadAllText(file.ItemSpec).Replace("\r", ""), "");

    static string Hash(string text)
    {
        using var sha = SHA256.Create();
        return BitConverter.ToUInt64(sha.ComputeHash(Encoding.UTF8.GetBytes(text)), 0).ToString("x16");
    }
}
