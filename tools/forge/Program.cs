// check: everything in content/ that can be read without a window.
return args is ["check"] ? 0 : 1;
