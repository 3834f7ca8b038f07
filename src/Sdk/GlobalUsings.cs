global using Parameters = System.Collections.Generic.Dictionary<string, object>;
global using TextParameters = System.Collections.Generic.Dictionary<string, string>;
